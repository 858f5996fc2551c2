import { postForList, type Call, type Id } from './post'

/** A way to collect (`type` 0) or pay out (1) money; -1 is the aggregated payment by QR code. */
export interface PaymentWay {
  way: string
  wayStr: string
  type: number
}

interface WayQuery {
  type: number
  ignoreWays?: string[]
  /** Given, no way is left out. */
  frontIsIgnore?: number | null
}

const path = '/V5/inExpAccount/getWayByType'
const getWayByType = postForList(path)<WayQuery, PaymentWay[]>

export const inExpAccountGetWayByType = Object.assign(
  (query: WayQuery) => getWayByType(query.frontIsIgnore == null ? { ...query, ignoreWays: ['-2'] } : query),
  { path } as Pick<Call<typeof path>, 'path'>,
)

/** The company's accounts for a way. */
export const inExpAccountGetAccountByWayAndType = postForList('/V5/inExpAccount/getAccountByWayAndType')<
  { way: number; type: number },
  { id: Id; account: string; bank?: string | null }[]
>
