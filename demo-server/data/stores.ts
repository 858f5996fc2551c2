/*
 * Builds the stores of the demo company from a short table. Each call of createStores makes new
 * objects, so one company's changes don't reach another's. Ids, codes and phone numbers follow
 * from a row's place: the second row gets id 2 and "HZ02". Moving a row therefore renumbers
 * stores.
 */
import type { Store } from '../../src/api/store'

type Row = [name: string, park: string, address: string, longitude: number, latitude: number, open?: boolean]

const rows: Row[] = [
  ['杭州东站店', '东站P6停车场', '杭州市上城区天城路1号杭州东站西广场', 120.2107, 30.2916],
  ['萧山机场店', '机场P3停车场', '杭州市萧山区空港大道萧山国际机场T3航站楼', 120.4366, 30.2385],
  ['西湖黄龙店', '黄龙体育中心停车场', '杭州市西湖区黄龙路1号黄龙体育中心', 120.1352, 30.2683],
  ['滨江天街店', '天街B2停车场', '杭州市滨江区江汉路1515号龙湖滨江天街', 120.2093, 30.2075],
  ['未来科技城店', '海创园地下车库', '杭州市余杭区文一西路998号海创园', 120.0108, 30.2801],
  ['临平高铁店', '临平南站停车场', '杭州市临平区南苑街道临平南高铁站', 120.2985, 30.4012, false],
]

export const createStores = () =>
  rows.map(([siteName, siteCarPark, address, longitude, latitude, open = true], index): CompanyStore => ({
    id: index + 1,
    siteName,
    siteCode: `HZ0${index + 1}`,
    address,
    longitude,
    latitude,
    phone: `0571-8600120${index + 1}`,
    siteStatus: open ? 10 : 20,
    siteCarPark,
    isUserInterestOrder: index < 3 ? 1 : 0,
    rules: {
      onsiteService: siteName !== '萧山机场店',
      dispatch: siteName === '滨江天街店',
      // Cars of the far west don't come back at the airport.
      noReturnAt: siteName === '未来科技城店' ? [2] : [],
    },
  }))

export interface CompanyStore extends Store {
  id: number
  rules: {
    /** Brings cars to customers, and fetches them. */
    onsiteService: boolean
    /** Hands cars over through work orders. */
    dispatch: boolean
    /**
     * Ids of the stores where this store's cars can't be handed back; 2 is the airport, by its
     * place in the rows.
     */
    noReturnAt: number[]
  }
}
