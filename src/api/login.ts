/*
 * Binds the account calls under `/fmxLogin` to their request and answer types: signing in and out,
 * reading a user's details, unbinding WeChat. A login answers in one of three shapes, so callers
 * must rule out null and `statusCode` 20 before they read `ticket` or `role`.
 */
import { post } from './post'

export interface SessionProfile {
  ticket: string
  /** `adminRole` 1 marks an administrator. */
  role: { adminRole: number }[]
}

export interface LoginForm {
  username: string
  password: string
  vCode: string
}

/** `statusCode` 20: the server wants the image captcha. */
export const fmxLoginLogin = post('/fmxLogin/login')<
  LoginForm,
  (SessionProfile & { statusCode?: undefined }) | { statusCode: 20 } | null
>

export interface AccountInfo {
  epLogoMini: string
  epName: string
  realname: string
  phone: string
  staffPostName: string
  /** 1: bound to WeChat. */
  bindThirdParty: number
  employeeId: string | number
  /** "管理员" marks an administrator. */
  roles: string[]
  carHouseKeepOpen: number
  isSiteCarHouseKeep?: number | null
}

export const fmxLoginUserInfo = post('/fmxLogin/userInfo')<void, AccountInfo>
export const fmxLoginLogout = post('/fmxLogin/logout')<void, null>
export const fmxLoginWxUnbindUser = post('/fmxLogin/wxUnbindUser')<void, null>

export interface StaffInfo {
  employeeId: string | number
  realname: string
  phone: string
  organizationName: string
}

/**
 * The argument may be left out or be an empty object; `Record<string, never>` rejects one with
 * properties.
 */
export const fmxLoginFindUserInfo = post('/fmxLogin/findUserInfo')<Record<string, never> | void, StaffInfo>
