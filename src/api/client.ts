import { post, postForList, postForPage, type Id, type PagedResult, type PageQuery } from './post'

export interface ClientContract {
  fileId?: string | null
  startTime?: string | null
  endTime?: string | null
  signUserId?: Id | null
  signUserName?: string | null
}

/** A company that rents cars. */
export interface ClientRecord {
  id: Id
  clientName: string
  linkman?: string | null
  mobile?: string | null
  billTitle?: string | null
  billType?: Id | null
  taxpayerId?: string | null
  address?: string | null
  billReceiverPhone?: string | null
  contractSignWayName?: string | null
  /** -1 not started, 0 failed, 1 and 2 started. */
  ecAuthenticationStatus: number
  ecAuthenticationStatusName: string
  authenticationFailedReason?: string | null
  shortOrderTotal: number
  longTermOrderTotal: number
  shortOrderTotalAmount: number
  longTermOrderTotalAmount: number
  contractList?: ClientContract[] | null
}

export interface ClientQuery extends PageQuery {
  clientNameLike?: string
  ecAuthenticationStatus?: number
}

export const clientInfoGetList = postForPage('/V5/clientInfo/getList')<ClientQuery, PagedResult<ClientRecord>>
export const clientInfoFindByClientName = postForList('/V5/clientInfo/findByClientName')<
  { clientNameLike?: string; oldId?: Id },
  ClientRecord[]
>
export const clientInfoDetail = post('/V5/clientInfo/detail')<{ id: Id }, ClientRecord>
export const clientInfoSave = post('/V5/clientInfo/save')<Partial<ClientRecord>, null>
/** Changes the fields that are sent. */
export const clientInfoUpdate = post('/V5/clientInfo/update')<Partial<ClientRecord> & { id: Id }, null>
