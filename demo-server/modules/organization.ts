/*
 * Lists the organizations whose orgName passes `holds`; the two paths differ only in the name of
 * the query field.
 */
import type * as api from '../../src/api/organization'
import { holds } from '../core/paging'
import type { Answers } from '../core/types'

export default {
  '/org/currentList': ({ orgName }, { data }) =>
    data.organizations.filter((organization) => holds(organization, orgName, 'orgName')),
  '/org/selectAuthListByOrgNameLike': ({ orgNameLike }, { data }) =>
    data.organizations.filter((organization) => holds(organization, orgNameLike, 'orgName')),
} satisfies Answers<typeof api>
