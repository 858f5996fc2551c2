/*
 * Answers the calls for members: searching, saving, labelling, blocking and the checks made before
 * a save. The list calls share `search`, which filters stored members by name, phone and client
 * and returns finished records. Saving and the separate member check share the rule that a phone
 * belongs to one member, and blocking and unblocking share `changeStatus`. Refusals are thrown
 * before the member is changed.
 */
import type * as api from '../../src/api/member'
import type { Id } from '../../src/api/post'
import { allOrders } from '../orders/find'
import { memberRecord } from '../views/customer'
import { fits, holds, paged } from '../core/paging'
import { change, findRecord, recordOf, sameId } from '../core/records'
import { refuse, type Answers } from '../core/types'
import type { Company } from '../data/company'
import { newMember } from '../data/customers'
import { ordersOfCar } from '../orders/of-car'

const search = (company: Company, query: Parameters<typeof api.czcCustMemberFindQuery>[0]) =>
  company.members
    .filter((member) => holds(member, query.memberNamePhoneLike, 'memberName', 'phone'))
    .filter(
      (member) => holds(member, query.memberName, 'memberName') && fits(member, 'clientId', query.clientId),
    )
    .map((member) => memberRecord(member, company))

function mustBeOwnPhone(company: Company, phone?: string | null, id?: Id | null) {
  // Leaving out the member's own id lets a form be saved with its phone unchanged.
  const other = company.members.find((member) => member.phone === phone && !sameId(member.id, id))
  if (other) throw refuse(`联系电话已存在，会员：${other.memberName}`)
}

/** The form sends all of them; one that is missing has been cleared. */
const formFields = [
  'memberName',
  'phone',
  'sex',
  'emergencyContactName',
  'emergencyContactPhone',
  'cardNumber',
  'cardAddress',
  'identityExpireTime',
  'identityLong',
  'idCardFrontFileId',
  'idCardReverseFileId',
  'driverNumber',
  'driverExpireTime',
  'driverLong',
  'driverFrontFileId',
  'driverReverseFileId',
] as const

function saveMember(form: api.MemberForm, company: Company) {
  const { id, memberName, phone } = form
  // These checks come before `newMember`, so a refused form creates nobody.
  if (!memberName?.trim() || !phone?.trim()) throw refuse('请填写姓名和手机号')
  mustBeOwnPhone(company, phone, id)
  const member = id ? recordOf(company.members, id) : newMember(company.members, memberName, phone)
  // Compared before the assignment below overwrites the old values: a changed name or phone sets
  // the authentication status back to -1.
  if (member.memberName !== memberName || member.phone !== phone) member.ecAuthenticationStatus = -1
  // `fromEntries` keeps a key for each form field even when its value is undefined, and that is
  // what clears a missing field. A `clientId` that matches no client is stored as undefined, and
  // the identity status name is derived afresh from the card number and the front picture on each
  // save.
  Object.assign(member, Object.fromEntries(formFields.map((field) => [field, form[field]])), {
    cardType: form.cardType ?? 0,
    clientId: findRecord(company.clients, form.clientId)?.id,
    identityAuthStatusName: form.cardNumber && form.idCardFrontFileId ? '已实名' : '未实名',
  })
  return null
}

function changeStatus(company: Company, { id, reason }: { id: Id; reason: string }, memberStatus: 0 | 1) {
  const member = recordOf(company.members, id)
  // Blocking passes 1 and unblocking 0, so blocking a member already at 1 is refused, as is
  // unblocking one at 0.
  if (member.memberStatus === memberStatus) throw refuse(memberStatus ? '该会员已被拉黑' : '该会员未被拉黑')
  if (!reason?.trim()) throw refuse('请输入具体原因')
  member.memberStatus = memberStatus
  return null
}

export default {
  '/V5/czcCustMember/pageList': (query, { data }) => {
    const found = search(data, query)
      .filter((member) => fits(member, 'memberStatus', query.memberStatus))
      .filter((member) => fits(member, 'ecAuthenticationStatus', query.ecAuthenticationStatus))
    // `found` is a new array made by the filters, so reversing it leaves the company's member
    // order alone.
    return paged(found.reverse(), query)
  },
  '/V5/czcCustMember/detail': ({ id }, { data }) => memberRecord(recordOf(data.members, id), data),
  '/V5/czcCustMember/createUpdate': (form, { data }) => saveMember(form, data),
  '/V5/czcCustMember/addLabel': ({ id, memberLabel }, { data }) => {
    change(data.members, id, { memberLabel })
    return null
  },
  '/V5/czcCustMember/block': (query, { data }) => {
    // Blocking needs at least one type in addition to the reason that `changeStatus` asks for.
    if (!query.blockTypeList?.length) throw refuse('请选择失信类型')
    return changeStatus(data, query, 1)
  },
  '/V5/czcCustMember/normal': (query, { data }) => changeStatus(data, query, 0),
  '/V5/czcCustMember/findQuery': (query, { data }) => search(data, query),
  '/V5/czcCustMember/findOrderQuery': (query, { data }) => {
    // With a car given, only members with an order from `ordersOfCar` remain; without one, any
    // order is enough.
    const orders = query.carId ? ordersOfCar(data, query) : allOrders(data)
    return search(data, query).filter(({ id }) => orders.some(({ memberId }) => memberId === id))
  },
  '/V5/czcCustMember/findByPhone': ({ phone }, { data }) => {
    const member = data.members.find((item) => item.phone === phone)
    return member ? memberRecord(member, data) : null
  },
  '/V5/czcCustMember/checkMember': ({ id, phone }, { data }) => {
    // Throws when the phone belongs to another member. Otherwise the answer is just the question
    // to confirm; nothing is saved here.
    mustBeOwnPhone(data, phone, id)
    return { msg: '会员资料将一同修改，确认修改承租人信息吗？' }
  },
} satisfies Answers<typeof api>
