import dayjs, { type ConfigType } from 'dayjs'

/** A time as the server writes it; without one, the present time. */
export const timeText = (time?: ConfigType) => dayjs(time).format('YYYY-MM-DD HH:mm:ss')
