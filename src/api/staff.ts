import { post, type Id, type PagedResult, type PageQuery } from './post'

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

export const staffSelectStaffByOrgId = post('/V5/staff/selectStaffByOrgId')<StaffSearch, StaffMember[]>
export const staffSelectAuthOrgStaff = post('/V5/staff/selectAuthOrgStaff')<StaffSearch, StaffMember[]>
export const staffSearchEnterpriseStaffLimit = post('/V5/staff/searchEnterpriseStaffLimit')<
  StaffSearch,
  StaffMember[]
>
export const staffPageList = post('/V5/staff/pageList')<StaffSearch, PagedResult<StaffMember>>

/** Those who deliver and collect cars. */
export const carHousekeepSelectStaffByOrgId = post('/V5/carHousekeep/selectStaffByOrgId')<
  StaffSearch,
  StaffMember[]
>
/** Those who give work orders out. */
export const carHousekeepGetWorkComplete = post('/V5/carHousekeep/getWorkComplete')<
  { staffName?: string; oldIdList?: Id[] },
  StaffMember[]
>
export const driverSchedulingSelectStaffByOrgId = post('/V5/driverScheduling/selectStaffByOrgId')<
  StaffSearch,
  StaffMember[]
>
export const vwUserQueryRealNameLike = post('/vwUser/queryRealNameLike')<
  { realnameLike?: string },
  StaffMember[]
>
