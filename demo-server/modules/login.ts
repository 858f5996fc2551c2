/*
 * Answers signing in and out and the calls about the signed-in user, and serves the captcha
 * picture. Wrong tries and the last picture's code are kept per company and login name in
 * `attempts`, which the login call and both picture routes share. A client that gets status 20 has
 * to fetch a picture for that login name and then send its code along with the password.
 */
import type * as api from '../../src/api/login'
import { captchaCode, drawCaptcha } from '../core/captcha'
import { sendJson, type RawAnswers } from '../core/server'
import { issueTicket } from '../core/tickets'
import { refuse, type Answers } from '../core/types'
import type { Company } from '../data/company'
import { dispatchesFor, type Staff } from '../data/staff'

/** After so many wrong passwords a login name must also read a picture. */
const freeTries = 3

interface Attempts {
  wrong: number
  /** What the last picture shows. */
  code?: string
}

/**
 * Held weakly by company, so the counts vanish together with the company object.
 */
const attempts = new WeakMap<Company, Map<string, Attempts>>()

/**
 * Stores the entry on first use and returns that same object, so callers change the shared state
 * simply by writing to it.
 */
function attemptsOf(company: Company, username: string) {
  const names = attempts.get(company) ?? new Map<string, Attempts>()
  const own = names.get(username) ?? { wrong: 0 }
  attempts.set(company, names.set(username, own))
  return own
}

/** Everybody else's account is bound to WeChat. */
const unbound = new WeakSet<Staff>()

const dispatching = ({ stores }: Company) => stores.filter((store) => store.rules.dispatch)

export default {
  '/fmxLogin/login': ({ username, password, vCode }, { data }) => {
    const tries = attemptsOf(data, username)
    // After three wrong passwords `wrong` is 3 and the code is compared; a code sent earlier than
    // that is compared as well. A mismatch returns before the password is looked at and does not
    // raise `wrong`.
    if ((tries.wrong >= freeTries || vCode) && vCode !== tries.code) return { statusCode: 20 }
    const person = data.staff.find((item) => item.username === username && item.password === password)
    if (!person) {
      tries.wrong++
      throw refuse('登录名或密码错误')
    }
    // The count covers failures in a row, so a success gives all free tries back.
    tries.wrong = 0
    return { ticket: issueTicket(username), role: [{ adminRole: person.admin ? 1 : 0 }] }
  },
  '/fmxLogin/userInfo': (_, { data, user }) => ({
    epLogoMini: '',
    epName: '澜帆汽车租赁有限公司',
    realname: user.realname,
    phone: user.phone,
    staffPostName: user.staffPostName,
    bindThirdParty: unbound.has(user) ? 0 : 1,
    employeeId: user.id,
    roles: user.roles,
    carHouseKeepOpen: Number(dispatching(data).some(({ id }) => user.siteIdList.includes(id))),
    isSiteCarHouseKeep: Number(dispatching(data).some(({ id }) => dispatchesFor(user, id))),
  }),
  '/fmxLogin/findUserInfo': (_, { user }) => ({
    employeeId: user.id,
    realname: user.realname,
    phone: user.phone,
    organizationName: user.organizationName,
  }),
  '/fmxLogin/wxUnbindUser': (_, { user }) => {
    // From here on `userInfo` reports `bindThirdParty` as 0 for this person.
    unbound.add(user)
    return null
  },
  '/fmxLogin/logout': (_, { endSession }) => {
    endSession()
    return null
  },
} satisfies Answers<typeof api>

export const raw: RawAnswers = {
  'GET /fmxLogin/getValidateCode': ({ url, response, world }) => {
    const tries = attemptsOf(world.company, url.searchParams.get('username') ?? '')
    // Replaces the previous code, so an older picture for the same name no longer counts.
    tries.code = captchaCode()
    response.writeHead(200, { 'content-type': 'image/svg+xml', 'cache-control': 'no-store' })
    response.end(drawCaptcha(tries.code))
  },
}

export const outside: RawAnswers = {
  /** What the login name's last picture shows, for tests. */
  'GET /demo/captcha': ({ url, response, world }) => {
    const { code } = attemptsOf(world.company, url.searchParams.get('username') ?? '')
    sendJson(response, { code })
  },
}
