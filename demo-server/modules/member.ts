import type * as api from '../../src/api/member'
import { memberRecord } from '../views/customer'
import { fits, holds } from '../core/paging'
import { sameId } from '../core/records'
import { refuse, type Answers } from '../core/types'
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
  '/V5/czcCustMember/checkMember': ({ id, phone }, { data }) => {
    const other = data.members.find((member) => member.phone === phone && !sameId(member.id, id))
    if (other) throw refuse(`联系电话已存在，会员：${other.memberName}`)
    return { msg: '会员资料将一同修改，确认修改承租人信息吗？' }
  },
} satisfies Answers<typeof api>
