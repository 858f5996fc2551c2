import { postForList, postForSummary } from './post'

export interface Menu {
  /** The permission code. */
  key: string
}

/** Who may do what, and who the company is: read once after sign-in. */
export const mainMenus = postForList('/main/menus')<void, Menu[]>

export interface IndexInfo {
  /** Shows the mini-program banner. */
  vqxBanner?: boolean | number | null
}

export const mainIndexInfo = postForSummary('/main/indexInfo')<void, IndexInfo>

export interface EnterpriseDetail {
  /** 1 short-term, 2 long-term rental. */
  userServiceTypes: number[]
  channelOrderSync: number
  /** Who maintains channel orders: 1 the platform, 2 the company. */
  channelOrderMaintenance: number
  /** Aggregated QR payment; 0 is off. */
  ruzozirEnabled: number
  userShortRentChannels: number[]
  contractServiceType: number[]
  config: {
    userEcontractEnabled: number
    /** Order kinds with paid electronic contracts: 0 short-term, 1 long-term. */
    userContractServiceType?: number[] | null
    orderLabelEnabledList: number[]
    tboxEnabled: number | boolean
    pmtqEtcEnabled: number
    channelStoreSync: number
  }
}

export const fetchEnterpriseDetail = postForSummary('/enterprise/detail')<void, EnterpriseDetail>
