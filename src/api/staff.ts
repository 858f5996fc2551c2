import { post, type Id, type PagedResult } from './post'

export interface StaffMember {
  id: Id
  /** The login account behind the staff record. */
  userId: Id
  realname: string
  phone: string
  staffPostName: string
  organizationName: string
  /** 0 on leave, 1 at work, 2 left the company. */
  status: number
  statusName: string
  /** The stores that they work for. */
  siteIdList: Id[]
}

export interface StaffSearch {
  likeRealname?: string
  keyword?: string
  status?: number
  siteIdList?: Id[]
  /** Offered even when they have left meanwhile. */
  oldId?: Id
  pageNumber?: number
  pageSize?: number
}

export const staffSelectStaffByOrgId = post('/V5/staff/selectStaffByOrgId')<StaffSearch, StaffMember[]>
export const staffSelectAuthOrgStaff = post('/V5/staff/selectAuthOrgStaff')<StaffSearch, StaffMember[]>
export const staffSearchEnterpriseStaffLimit = post('/V5/staff/searchEnterpriseStaffLimit')<
  StaffSearch,
  StaffMember[]
>
export const staffPageList = post('/V5/staff/pageList')<StaffSearch, PagedResult<StaffMember>>
