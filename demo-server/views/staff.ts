import type { StaffMember } from '../../src/api/staff'
import { staffStatuses } from '../data/names'
import type { Staff } from '../data/staff'

/** Without what belongs to the login alone. */
export const staffMember = ({ id, realname, phone, status, siteIdList, ...person }: Staff): StaffMember => ({
  id,
  userId: id + 2000,
  realname,
  phone,
  staffPostName: person.staffPostName,
  organizationName: person.organizationName,
  status,
  statusName: staffStatuses[status]!,
  siteIdList,
})
