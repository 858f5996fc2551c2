/*
 * Supplies the fixed lists of outside parties and options: suppliers, peer companies, GPS devices,
 * price templates and cities. Nothing is random, so repeated calls return equal but separate
 * objects. Apart from the cities, ids are a base number plus the place in the list.
 */
import type { GpsDevice } from '../../src/api/gps-device'
import type { Peer } from '../../src/api/peer'
import type { Supplier } from '../../src/api/supplier'

type Row = [type: number, name: string, address?: string, status?: number]

/**
 * Add new rows at the end. The policies name their insurers by id, 8010 to 8012, which are the
 * last three rows here (8001 + 9 to 8001 + 11).
 */
const suppliers: Row[] = [
  [0, '杭州九堡汽车维修中心', '杭州市上城区九环路12号'],
  [0, '滨江快修连锁长河店', '杭州市滨江区长河路350号'],
  [0, '城北钣金喷漆厂', '杭州市拱墅区石祥路88号', 0],
  [1, '杭州九堡汽车保养中心', '杭州市上城区九环路12号'],
  [1, '西湖汽车养护古墩店', '杭州市西湖区古墩路701号'],
  [3, '浙江元通汽车销售有限公司', '杭州市西湖区文二西路737号'],
  [3, '杭州之江汽车贸易有限公司', '杭州市滨江区江陵路2028号'],
  [6, '杭州城东机动车检测站', '杭州市上城区德胜东路2580号'],
  [6, '余杭机动车检测中心', '杭州市余杭区高教路960号'],
  [7, '人保财险杭州分公司', '杭州市上城区中山北路565号'],
  [7, '太平洋保险浙江分公司', '杭州市拱墅区体育场路428号'],
  [7, '平安产险杭州中心支公司', '杭州市上城区四季青街道民心路280号'],
]

export const createSuppliers = () =>
  suppliers.map(([supplierType, supplierName, address, status = 1], index): Supplier & { id: number } => ({
    id: 8001 + index,
    supplierName,
    supplierType,
    address,
    status,
  }))

export const createPeers = () =>
  ['杭州西溪汽车租赁有限公司', '宁波甬江租车有限公司', '绍兴稽山汽车服务有限公司'].map(
    (industryName, index): Peer & { id: number } => ({ id: 8101 + index, industryName }),
  )

export const createGpsDevices = () =>
  Array.from({ length: 14 }, (_, index): GpsDevice & { id: number } => {
    // Eight devices get 1, the next five 0 and the last one 2; the number is also the index into
    // the status names.
    const status = index < 8 ? 1 : index < 13 ? 0 : 2
    const vehicleNum = `8661210${40000 + index * 137}`
    return {
      id: 8201 + index,
      vehicleNum,
      vehicleSelectStr: `${vehicleNum}（${index % 3 ? '途强' : '康凯斯'}）`,
      status,
      statusName: ['未绑定', '已绑定', '已停用'][status]!,
    }
  })

export const createPriceTemplates = () =>
  ['标准价格', '周末价格', '国庆价格', '老客户价格'].map((templateName, index) => ({
    id: 8301 + index,
    templateName,
  }))

/**
 * Keys that look like whole numbers are listed in ascending order, not as written, so 310100 comes
 * first.
 */
export const cities = Object.entries({
  330100: '杭州市',
  330200: '宁波市',
  330300: '温州市',
  330400: '嘉兴市',
  330500: '湖州市',
  330600: '绍兴市',
  330700: '金华市',
  330900: '舟山市',
  331000: '台州市',
  310100: '上海市',
  320100: '南京市',
  320500: '苏州市',
  340100: '合肥市',
}).map(([code, name]) => ({ code, name }))
