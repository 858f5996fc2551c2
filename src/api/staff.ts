import { postForList, postForPage, type Id, type PagedResult, type PageQuery } from './post'

export interface StaffMember {
  id: Id
  /** The login account behind the staff record. */
  userId: Id
  realname: string
  phone: string
  staffPostName: string
  organizationName: string
  address?: string | null
  /** 0 on leave, 1 at work, 2 left the company. */
  status: number
  statusName: string
  /** The stores that they work for. */
  siteIdList: Id[]
}

export interface StaffSearch extends PageQuery {
  likeRealname?: string
  keyword?: string
  status?: number
  /** A post of the approval flow. */
  staffPost?: Id
  siteIdList?: Id[]
  /** Offered even when they have left meanwhile. */
  oldId?: Id
}

export const staffSelectStaffByOrgId = postForList('/V5/staff/selectStaffByOrgId')<StaffSearch, StaffMember[]>
export const staffSelectAuthOrgStaff = postForList('/V5/staff/selectAuthOrgStaff')<StaffSearch, StaffMember[]>
export const staffSearchEnterpriseStaffLimit = postForList('/V5/staff/searchEnterpriseStaffLimit')<
  StaffSearch,
  StaffMember[]
>
export const staffPageList = postForPage('/V5/staff/pageList')<StaffSearch, PagedResult<StaffMember>>

/** Those who deliver and collect cars. */
export const carHousekeepSelectStaffByOrgId = postForList('/V5/carHousekeep/selectStaffByOrgId')<
  StaffSearch,
  StaffMember[]
>
/** Those who give work orders out. */
export const carHousekeepGetWorkComplete = postForList('/V5/carHousekeep/getWorkComplete')<
  { staffName?: string; oldIdList?: Id[] },
  StaffMember[]
>
export const driverSchedulingSelectStaffByOrgId = postForList('/V5/driverScheduling/selectStaffByOrgId')<
  StaffSearch,
  StaffMember[]
>
export const vwUserQueryRealNameLike = postForList('/vwUser/queryRealNameLike')<
  { realnameLike?: string },
  StaffMember[]
>
