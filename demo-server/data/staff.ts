/*
 * Builds the company's staff by joining a row for each person with the roles and permission
 * patterns of their post. The helpers then answer who dispatches for a store, who drives there and
 * who may be given a work order. `menusOf` turns a person's patterns into actual permission codes.
 * The sign-in accounts are taken from a list built while the module loads.
 */
import { permissions } from './permissions'

export interface Staff {
  id: number
  username: string
  password: string
  realname: string
  phone: string
  staffPostName: string
  organizationName: string
  /** 0 on leave, 1 at work, 2 left the company. */
  status: number
  /**
   * The home store. `driversOf` looks at this one alone, so someone who helps out elsewhere is not
   * offered there.
   */
  siteId: number
  /** Every store that they work for. */
  siteIdList: number[]
  roles: string[]
  admin: boolean
  /** Permission codes; one that ends in "*" stands for all that begin so. */
  menus: string[]
}

/**
 * One array shared by everybody whose organization ends in "部"; changing it for one person changes
 * it for all of them.
 */
const everywhere = [1, 2, 3, 4, 5, 6]

/** Whoever lays out money may ask for it back. */
const reimbursement = ['', '.detail', '.createapply', '.againapply', '.cancel', '.invalidorder'].map(
  (action) => `zeltapp:operate-cost${action}`,
)

/** What each post may do. */
const posts: Record<string, { roles: string[]; menus: string[] }> = {
  总经理: { roles: ['管理员'], menus: ['*'] },
  门店经理: {
    roles: ['门店经理'],
    menus: ['zeltapp:*', 'zelapp:1:operation:*', 'zelapp:1:databoard'],
  },
  门店店员: {
    roles: ['店员'],
    menus: [
      'zeltapp:order*',
      'zeltapp:stock*',
      'zeltapp:member*',
      'zeltapp:car-violation',
      'zeltapp:contract*',
      ...reimbursement,
    ],
  },
  司机: {
    roles: ['司机'],
    menus: [
      'zeltapp:work*',
      'zeltapp:driver-schedule',
      'zeltapp:order:short-order.view',
      'zeltapp:order:long-order.view',
      ...reimbursement,
    ],
  },
  车管专员: {
    roles: ['车管'],
    menus: ['zeltapp:car-*', 'zeltapp:stock', 'zeltapp:violation-sms', 'zelapp:1:operation:*'],
  },
  财务专员: {
    roles: ['财务'],
    menus: [
      'zeltapp:operate-cost*',
      'zeltapp:order',
      ...['short-order', 'long-order'].flatMap((kind) =>
        ['', '.view', '.confirmfee', '.depositrefuse', '.revokeConfirmFee', '.qrcode*'].map(
          (action) => `zeltapp:order:${kind}${action}`,
        ),
      ),
      'zelapp:1:operation:cost*',
      'zelapp:1:databoard',
    ],
  },
}

/**
 * To set a status without a username, pass undefined in its place; an omitted status means 1.
 */
type Row = [
  name: string,
  post: keyof typeof posts,
  organization: string,
  siteId: number,
  username?: string,
  status?: number,
]

/**
 * Ids follow the position, from 101, so new people belong at the end. Within a store the sequence
 * matters too: `arrangeCases` gives most work to the first driver at work. Each store that orders
 * use needs a driver or clerk at work, or `createOrder` picks from an empty list and fails on the
 * missing name.
 */
const rows: Row[] = [
  ['周明远', '总经理', '运营部', 1, 'demo'],
  ['林晓岚', '门店店员', '杭州东站店', 1, 'clerk'],
  ['陈建军', '司机', '杭州东站店', 1],
  ['沈佳宜', '财务专员', '财务部', 1, 'finance'],
  ['徐志强', '门店经理', '杭州东站店', 1],
  ['赵文静', '门店经理', '萧山机场店', 2],
  ['孙浩然', '门店店员', '萧山机场店', 2],
  ['马国栋', '司机', '萧山机场店', 2],
  ['朱丽娜', '门店经理', '西湖黄龙店', 3],
  ['胡一鸣', '门店店员', '西湖黄龙店', 3],
  ['郭大勇', '司机', '西湖黄龙店', 3],
  ['何思源', '门店经理', '滨江天街店', 4, 'dispatcher'],
  ['高雅琴', '门店店员', '滨江天街店', 4],
  ['罗永福', '司机', '滨江天街店', 4, 'driver'],
  ['梁雨桐', '门店经理', '未来科技城店', 5],
  ['宋子豪', '门店店员', '未来科技城店', 5],
  ['谢长贵', '司机', '未来科技城店', 5],
  ['唐伟东', '车管专员', '车辆管理部', 1],
  ['韩雪梅', '车管专员', '车辆管理部', 4, undefined, 0],
  ['冯立新', '财务专员', '财务部', 1],
  ['邓小虎', '司机', '杭州东站店', 1, undefined, 2],
  ['蒋海涛', '司机', '滨江天街店', 4],
]

/** The further stores that a driver serves. */
const helpsOut: Record<string, number[]> = { 蒋海涛: [2, 3] }

export const createStaff = () =>
  rows.map(([realname, post, organizationName, siteId, username, status = 1], index): Staff => {
    // The third row, without a username, gets id 103 and signs in as `staff103`. `accounts` leaves
    // out names that begin with "staff", so a chosen username must not start that way.
    const id = 101 + index
    // `roles` and `menus` are the post's own arrays, not copies, so they must not be changed for a
    // single person.
    return {
      id,
      username: username ?? `staff${id}`,
      password: 'demo1234',
      realname,
      phone: `138571${10100 + id}`,
      staffPostName: post,
      organizationName,
      status,
      siteId,
      siteIdList: organizationName.endsWith('部') ? everywhere : [siteId, ...(helpsOut[realname] ?? [])],
      roles: posts[post]!.roles,
      admin: post === '总经理',
      menus: posts[post]!.menus,
    }
  })

/** Managers give out the work orders of their stores. */
export const dispatchesFor = (person: Staff, siteId: number) =>
  (person.admin || person.staffPostName === '门店经理') && person.siteIdList.includes(siteId)

/** The store's drivers who are at work. */
export const driversOf = (siteId: number, staff: Staff[]) =>
  staff.filter((person) => person.siteId === siteId && person.staffPostName === '司机' && person.status === 1)

/** What a newcomer signs in with. */
export const accounts = createStaff()
  .filter((person) => !person.username.startsWith('staff'))
  .map(({ username, password }) => ({ username, password }))

/**
 * A pattern with a star matches by its beginning: `zeltapp:order*` also covers
 * `zeltapp:order-sync`, and a lone star covers everything. Without a star it matches one code
 * exactly, so `zeltapp:car-violation` opens the module but grants none of its actions.
 */
export const menusOf = ({ menus }: Staff) =>
  permissions.filter((code) =>
    menus.some((menu) => (menu.endsWith('*') ? code.startsWith(menu.slice(0, -1)) : code === menu)),
  )

/** May be given a work order. */
export const drives = ({ staffPostName }: Staff) => ['司机', '门店店员', '门店经理'].includes(staffPostName)
