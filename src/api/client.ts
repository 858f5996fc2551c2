import { post, type Id } from './post'

export interface ClientContract {
  fileId?: string
  startTime?: string
  endTime?: string
  signUserId?: Id
  signUserName?: string
}

/** A company that rents cars. */
export interface ClientRecord {
  id: Id
  clientName: string
  linkman?: string
  mobile?: string
  billTitle?: string
  billType?: number
  taxpayerId?: string
  address?: string
  billReceiverPhone?: string
  contractSignWayName?: string
  /** -1 not started, 0 failed, 1 and 2 started. */
  ecAuthenticationStatus: number
  ecAuthenticationStatusName: string
  authenticationFailedReason?: string
  shortOrderTotal: number
  longTermOrderTotal: number
  shortOrderTotalAmount: number
  longTermOrderTotalAmount: number
  contractList: ClientContract[]
}

export const clientInfoFindByClientName = post('/V5/clientInfo/findByClientName')<
  { clientNameLike?: string; oldId?: Id },
  ClientRecord[]
>
