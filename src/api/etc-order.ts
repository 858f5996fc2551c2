import { postForList, type Id } from './post'

/** The rental of a car's toll device, within a rental order. */
export interface EtcOrder {
  id: Id
  orderCode: string
  orderLabel?: string | null
  orderStatusName?: string | null
  /** The device. */
  etcCode?: string | null
  licenseNo?: string | null
  carModelName?: string | null
  siteName?: string | null
  mobile?: string | null
  actualStartTime?: string | null
  endTime?: string | null
  actualEndTime?: string | null
  rentDays?: string | null
  /** Its price. */
  amt?: number | null
  orderCreateTime?: string | null
}

/** `refType` 1 short-term, 2 long-term order. */
export const etcOrderSelectByRefId = postForList('/V5/etcOrder/selectByRefId')<
  { refId: Id; refType: Id },
  EtcOrder[]
>
