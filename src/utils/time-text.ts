import dayjs, { type ConfigType } from 'dayjs'

// Times as the server writes them; without one, the present time.
export const timeText = (time?: ConfigType) => dayjs(time).format('YYYY-MM-DD HH:mm:ss')
export const dateText = (time?: ConfigType) => dayjs(time).format('YYYY-MM-DD')
export const minuteStartText = (time?: ConfigType) => dayjs(time).format('YYYY-MM-DD HH:mm:00')
export const dayStartText = (time?: ConfigType) => dayjs(time).format('YYYY-MM-DD 00:00:00')
