export interface Staff {
  id: number
  username: string
  password: string
  realname: string
  phone: string
  staffPostName: string
  organizationName: string
  siteId: number
  roles: string[]
  admin: boolean
  /** Permission codes; "*" for all that the app knows. */
  menus: string[]
}

export const staff: Staff[] = [
  {
    id: 101,
    username: 'demo',
    password: 'demo1234',
    realname: '周明远',
    phone: '13800010101',
    staffPostName: '门店经理',
    organizationName: '运营部',
    siteId: 1,
    roles: ['管理员'],
    admin: true,
    menus: ['*'],
  },
]

/** What a newcomer signs in with. */
export const accounts = staff.map(({ username, password, staffPostName }) => ({
  username,
  password,
  staffPostName,
}))

export const menusOf = (person: Staff) => person.menus
