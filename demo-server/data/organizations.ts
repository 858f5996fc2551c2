import type { Organization } from '../../src/api/organization'
import type { CompanyStore } from './stores'

/** A store is an organization under its own id; the departments follow. */
export const createOrganizations = (stores: CompanyStore[]) =>
  [
    ...stores.map(({ id, siteName }) => ({ id, orgName: siteName })),
    ...['运营部', '财务部', '车辆管理部'].map((orgName, index) => ({ id: 21 + index, orgName })),
  ].map((organization): Organization => ({ ...organization, orgId: organization.id }))
