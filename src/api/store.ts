import { post, postForList, type Id } from './post'

export interface Store {
  id: Id
  siteName: string
  siteCode: string
  address: string
  /** GCJ-02, like every position of the server. */
  longitude: number
  latitude: number
  phone: string
  /** 10 open, 20 closed down. */
  siteStatus: number
  /** The car park where the store keeps its cars. */
  siteCarPark: string
  /** 1: the user follows the orders of this store. */
  isUserInterestOrder: number
}

export interface StoreSearch {
  siteName?: string
  siteStatusList?: (string | number)[]
  /** The stores already chosen; they don't narrow the answer. */
  idList?: Id[]
}

/** The stores that the signed-in staff member works for. */
export const siteLeaseSearchForStaff = postForList('/V5/siteLease/searchForStaff')<StoreSearch, Store[]>

/** Tells that the user's home page turned to another store, not to which. */
export const siteChangeHomeSite = post('/site/changeHomeSite')<Record<string, never>, null>

/** With `siteId`: the stores at which a car of that store may be returned. */
export const siteLeaseGetSiteList = postForList('/V5/siteLease/getSiteList')<
  {
    siteNameLike?: string
    siteType?: number
    siteStatusList?: (string | number)[]
    siteId?: Id
    orderType?: number
  },
  Store[]
>

export interface StoreConfig {
  /** 1: the store delivers cars to customers and collects them. */
  isOnsiteService?: number | null
}

export const siteLeaseSiteDetail = post('/V5/siteLease/siteDetail')<
  { id: Id },
  Store & { shortSiteConfig?: StoreConfig | null; longSiteConfig?: StoreConfig | null }
>
