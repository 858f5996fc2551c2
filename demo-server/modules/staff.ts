/*
 * Answers the various staff pickers and the staff page with one search over the company's staff.
 * Each call adds its own condition on who is able, and the results pass through the same view
 * before they go out. The conditions follow one another, so a person has to meet them all.
 */
import type * as api from '../../src/api/staff'
import { staffMember } from '../views/staff'
import { fits, holds, paged } from '../core/paging'
import { sameId } from '../core/records'
import type { Answers } from '../core/types'
import type { Company } from '../data/company'
import { checkPosts } from '../data/costs'
import { drives, type Staff } from '../data/staff'

/** Who has left is only offered where they are already chosen. */
const search = ({ staff }: Company, query: api.StaffSearch, able: (person: Staff) => boolean = () => true) =>
  staff
    .filter((person) => (person.status !== 2 && able(person)) || sameId(person.id, query.oldId))
    .filter((person) => holds(person, query.likeRealname ?? query.keyword, 'realname'))
    .filter((person) => fits(person, 'status', query.status))
    .filter(
      ({ siteIdList }) =>
        !query.siteIdList?.length || query.siteIdList.some((id) => siteIdList.includes(Number(id))),
    )
    .map(staffMember)

/**
 * The person named by oldId skips the test for having left and the able test, but still has to
 * match name, status and stores. A person matches the stores with one in common; an empty store
 * list sets no limit.
 */
export default {
  '/V5/staff/selectStaffByOrgId': (query, { data }) => search(data, query),
  '/V5/staff/selectAuthOrgStaff': (query, { data }) => search(data, query),
  '/V5/staff/searchEnterpriseStaffLimit': (query, { data }) => search(data, query),
  '/V5/staff/pageList': (query, { data }) =>
    paged(
      search(data, query, (person) => fits(person, 'staffPostName', checkPosts[Number(query.staffPost)])),
      query,
    ),
  '/V5/carHousekeep/selectStaffByOrgId': (query, { data }) => search(data, query, drives),
  '/V5/carHousekeep/getWorkComplete': ({ staffName }, { data }) =>
    search(data, { likeRealname: staffName }, (person) => person.staffPostName === '门店经理'),
  '/V5/driverScheduling/selectStaffByOrgId': (query, { data }) => search(data, query, drives),
  '/vwUser/queryRealNameLike': ({ realnameLike }, { data }) => search(data, { likeRealname: realnameLike }),
} satisfies Answers<typeof api>
