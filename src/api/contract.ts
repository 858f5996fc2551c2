import { appendFileTicket } from '@/utils/upload-tool'
import { post, postForList, postForPage, type Id, type PagedResult, type PageQuery } from './post'

/** Why a paid contract could not be generated. */
export interface GenerationFailure {
  /** 1001: the lessee's name differs from the one that last passed the real-name check. */
  createErrorCode?: number | null
  createErrorReason?: string | null
}

/** A contract as the lists show it. A side's status is 1 until that side has signed, then 2. */
export interface ContractSignRecord extends GenerationFailure {
  id: Id
  contractNo?: string | null
  /**
   * -2 to be generated, -1 failed, 1 not sent out, 2 being signed, 3 signed, 4 withdrawn, 6 expired, 7 being voided,
   * 8 void, 9 needs no signature; on paper 10 and 11.
   */
  contractStatus: number
  contractStatusName?: string | null
  /** 1 of the rental, 2 of a renewal. */
  contractType: number
  contractTypeName?: string | null
  templateName?: string | null
  siteName?: string | null
  orderId: Id
  orderCode?: string | null
  /** The `refType` of the order's kind. */
  orderType: number
  orderTypeName?: string | null
  orderStatus?: number | null
  /** 0 ordinary, 1 paid. */
  payType?: number | null
  /** Of a long-term order: 1 paid, 2 on paper, 3 ordinary. */
  contractAttribute?: number | null
  /** 1: the lessee is a company, the client `lesseeId`. */
  leaseType?: number | null
  lesseeId?: Id | null
  lesseeName?: string | null
  lesseeCompanyName?: string | null
  /** The lessor. */
  tenantName?: string | null
  lesseeSignStatus?: number | null
  lesseeSignStatusName?: string | null
  hireSignStatus?: number | null
  hireSignStatusName?: string | null
  lesseeInvalidedStatus?: number | null
  lesseeInvalidedStatusName?: string | null
  hireInvalidedStatus?: number | null
  hireInvalidedStatusName?: string | null
  /** 1: the lessor signs through a link. */
  signWay?: number | null
  msgNum?: number | null
  startPersonName?: string | null
  startTime?: string | null
  startNode?: string | null
  /** "2": by hand. */
  createWay?: string | number | null
  createWayName?: string | null
  createNode?: string | null
  createTime?: string | null
  completeTime?: string | null
  lesseeSignTime?: string | null
  chargeAmount?: number | null
  /** Of a contract on paper: its scan, the record that it belongs to, and what its file is called. */
  contractFileId?: string | null
  refId?: Id | null
  offLineContractTypeName?: string | null
}

export interface ContractCounts {
  freeCount?: number | null
  payCount?: number | null
  offlineCount?: number | null
}

/** What stands in an electronic contract. */
export interface ContractContentData {
  id?: Id | null
  orderCode?: string | null
  orderType?: number | null
  orderStatus?: number | null
  contractType?: number | null
  /** 2 a person, otherwise a company. */
  memberType?: number | null
  memberTypeName?: string | null
  memberName?: string | null
  memberPhone?: string | null
  clientName?: string | null
  cardType?: number | null
  cardTypeName?: string | null
  cardNumber?: string | null
  emergencyContactName?: string | null
  emergencyContactPhone?: string | null
  startTime?: string | null
  endTime?: string | null
  rentDays?: string | null
  leaseMonths?: number | null
  siteId?: Id | null
  siteName?: string | null
  sendServiceFlag?: number | null
  address?: string | null
  longitude?: number | string | null
  latitude?: number | string | null
  returnSiteId?: Id | null
  returnSiteName?: string | null
  returnServiceFlag?: number | null
  returnAddress?: string | null
  returnLongitude?: number | string | null
  returnLatitude?: number | string | null
  carSource?: number | null
  carSourceName?: string | null
  carId?: Id | null
  carLicenseNo?: string | null
  carModelId?: Id | null
  carModelName?: string | null
  originalSiteModelName?: string | null
  orderSourceName?: string | null
  /** The template has a place for the mileage, or for the fuel or charge, at the hand-over. */
  isExistenceStartCarMileageFlag?: boolean | null
  startCarMileageContract?: number | null
  isExistenceStartCarOilFlag?: boolean | null
  startCarOilContract?: string | null
  contractFee?: { name: string; value?: number | null }[] | null
  /** These three stand in paid contracts only. */
  totalAmount?: number | null
  carDeposit?: number | null
  illegalDeposit?: number | null
}

export interface SignRecordQuery extends PageQuery {
  payType?: number
  contractStatus?: number
  contractNoOrOrderCode?: string
  orderType?: Id
  contractType?: Id
  leaseType?: Id
  siteList?: Id[]
  startTimeStart?: string
  startTimeEnd?: string
  completeTimeStart?: string
  completeTimeEnd?: string
  startPersonIdList?: Id[]
  createWay?: Id
}

/** The company's account with the signing service, in 元. */
export interface ContractAccount {
  accountBalance?: number | string | null
  companyConsumeAmount?: number | string | null
  companyContractChargeAmount?: number | string | null
  personContractChargeAmount?: number | string | null
}

/** An order as the balance check takes it. */
export type BalanceQuery = { orderType: number } & ({ orderId: Id } | { orderNo?: string | null })

type OfOrder = { orderId: Id; orderType: number }
type OfContract = { id: Id }

export const zeltContractContractRecord = postForList('/V5/zeltContract/contractRecord')<
  OfOrder & { orderCode: string; payType: number },
  ContractSignRecord[]
>
export const czsOrderInfoSignRecord = postForList('/V5/czsOrderInfo/signRecord')<
  OfOrder & { pageSize: number; contractAttribute: number },
  ContractSignRecord[]
>
export const zeltContractGetContractNum = post('/V5/zeltContract/getContractNum')<OfOrder, ContractCounts>
export const czsOrderInfoGetContractNum = post('/V5/czsOrderInfo/getContractNum')<{ id: Id }, ContractCounts>

export const zeltContractSignRecord = postForPage('/V5/zeltContract/signRecord')<
  SignRecordQuery,
  PagedResult<ContractSignRecord>
>
export const zeltContractGetMsgNumCount = post('/V5/zeltContract/getMsgNumCount')<SignRecordQuery, number>
export const zeltContractTenantConsumerAmount = post('/V5/zeltContract/tenantConsumerAmount')<
  SignRecordQuery,
  ContractAccount
>

/** What the order lacks for an ordinary contract: texts under the codes 9901 to 9907. */
export const zeltContractCheckContractData = post('/V5/zeltContract/checkContractData')<
  OfOrder,
  Record<string, string>
>
/** The content of the contract `id`; without one, of the order's next. */
export const zeltContractGetContractData = post('/V5/zeltContract/getContractData')<
  { id?: Id | null; orderId?: Id; orderType?: Id; contractType?: Id },
  ContractContentData
>
/** Whether the company's balance covers a paid contract. */
export const enterpriseDetermine = post('/V5/enterprise/determine')<BalanceQuery, { determine: boolean }>

export const zeltContractCreateQysContract = post('/V5/zeltContract/createQysContract')<
  OfContract,
  GenerationFailure
>
export const zeltContractInitiate = post('/V5/zeltContract/initiate')<OfContract, null>
export const zeltContractRevoke = post('/V5/zeltContract/revoke')<OfContract, null>
export const zeltContractNullify = post('/V5/zeltContract/nullify')<OfContract & { payType?: number }, null>
export const zeltContractInvalid = post('/V5/zeltContract/invalid')<OfContract, null>
export const zeltContractSendLesseeSignMsg = post('/V5/zeltContract/sendLesseeSignMsg')<OfContract, null>
/** The link by which a side signs the contract or, while it is being voided, the agreement to that. */
export const zeltContractGetTenantSignUrl = post('/V5/zeltContract/getTenantSignUrl')<OfContract, string>
export const zeltContractGetLesseeSignUrl = post('/V5/zeltContract/getLesseeSignUrl')<OfContract, string>

/** `contractFileType` is 1 for a PDF, 2 for one long picture. */
type FileQuery = OfContract & { contractFileType: 1 | 2 }
const contractFile = post('/V5/zeltContract/downloadContractFile')<FileQuery, string | null>

/** The address of a temporary file, ready to be fetched. */
export const zeltContractDownloadContractFile = Object.assign(
  async (query: FileQuery) => {
    const answer = await contractFile(query)
    return { ...answer, result: answer.result && appendFileTicket(answer.result) }
  },
  { path: contractFile.path },
)
export const zeltContractDeleteContractFile = post('/V5/zeltContract/deleteContractFile')<
  { contractFilePath: string },
  null
>
