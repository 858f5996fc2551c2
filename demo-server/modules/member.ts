import type * as api from '../../src/api/member'
import { memberRecord } from '../answers/customer'
import { fits, holds } from '../core/paging'
import type { Answers } from '../core/types'
import type { Company } from '../data/company'

const search = (company: Company, query: Parameters<typeof api.czcCustMemberFindQuery>[0]) =>
  company.members
    .filter((member) => holds(member, query.memberNamePhoneLike, 'memberName', 'phone'))
    .filter(
      (member) => holds(member, query.memberName, 'memberName') && fits(member, 'clientId', query.clientId),
    )
    .map((member) => memberRecord(member, company))

export default {
  '/V5/czcCustMember/findQuery': (query, { data }) => search(data, query),
  '/V5/czcCustMember/findOrderQuery': (query, { data }) =>
    search(data, query).filter((member) => member.shortOrderNum + member.longOrderNum > 0),
  '/V5/czcCustMember/findByPhone': ({ phone }, { data }) => {
    const member = data.members.find((item) => item.phone === phone)
    return member ? memberRecord(member, data) : null
  },
} satisfies Answers<typeof api>
