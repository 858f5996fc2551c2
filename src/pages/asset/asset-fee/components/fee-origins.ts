/*
 * Two lookup tables keyed by a fee's `feeCategory` supply what is shown of the record behind a fee
 * and which supplier chooser fits it. A row's `value` is either a field name of the fee or a
 * function of the fee. Categories 1 to 3 share three rows and add their own cycle row; category 4
 * reads a nested `violation` that may be absent, and has no chooser.
 */
import type { CarAssetFee } from '@/api/car-asset-fee'
import type { SelectorType } from '@/api/selector-config-table'
import type { RecordRow } from '@/components/record-rows/record-row'

type Row = RecordRow<CarAssetFee>

/**
 * A missing start still leaves the " - " before the end, and a missing end stays `undefined` in
 * the list.
 */
const period = ({ startTime, endTime }: CarAssetFee) => [`${startTime ?? ''} - `, endTime]
/**
 * With `||`, zero days shows as "-" just like a missing count.
 */
const periodAndLength = (fee: CarAssetFee) => [...period(fee), `时长：${fee.rentDays || '-'}`]

const visitRows = (code: string, shop: string, stay: Row): Row[] => [
  { label: code, value: 'businesCode' },
  { label: shop, value: 'supplierName' },
  { label: '车牌号', value: 'carLicenseNo' },
  stay,
]

/** What a fee tells of its record, by `feeCategory`. */
export const originRows: Record<string, Row[]> = {
  1: visitRows('保养单号', '修理厂', { label: '保养周期', value: periodAndLength }),
  2: visitRows('维修单号', '修理厂', { label: '维修周期', value: periodAndLength }),
  3: visitRows('年检单号', '年检厂商', { label: '年检周期', value: period }),
  4: [
    { label: '违章单号', value: 'businesCode' },
    { label: '车牌号', value: ({ violation }) => violation?.licenseNo },
    { label: '违章时间', value: ({ violation }) => violation?.eventTime },
    { label: '违章城市', value: ({ violation }) => violation?.eventCityName },
    { label: '罚分', value: ({ violation }) => violation?.eventScore, unit: '分' },
    { label: '处理方', value: ({ violation }) => violation?.handleTypeName },
  ],
}

/** The chooser of those who are paid for such a record. */
export const suppliers: Record<string, SelectorType> = {
  1: 'supplierMain',
  2: 'supplierRepair',
  3: 'supplierInspects',
}
