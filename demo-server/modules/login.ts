import type * as api from '../../src/api/login'
import { issueTicket } from '../core/tickets'
import { refuse, type Answers } from '../core/types'

export default {
  '/fmxLogin/login': ({ username, password }, { data }) => {
    const person = data.staff.find((item) => item.username === username && item.password === password)
    if (!person) throw refuse('登录名或密码错误')
    return { ticket: issueTicket(username), role: [{ adminRole: person.admin ? 1 : 0 }] }
  },
  '/fmxLogin/userInfo': (_, { user }) => ({
    epLogoMini: '',
    epName: '澜帆汽车租赁有限公司',
    realname: user.realname,
    phone: user.phone,
    staffPostName: user.staffPostName,
    bindThirdParty: 1,
    employeeId: user.id,
    roles: user.roles,
    carHouseKeepOpen: 0,
    isSiteCarHouseKeep: 0,
  }),
  '/fmxLogin/findUserInfo': (_, { user }) => ({
    employeeId: user.id,
    realname: user.realname,
    phone: user.phone,
    organizationName: user.organizationName,
  }),
  '/fmxLogin/wxUnbindUser': () => null,
  '/fmxLogin/logout': () => null,
} satisfies Answers<typeof api>
