/*
 * Describes, for each kind of order, which facts of a lease are shown and in what order. A row
 * takes its value from a named field or works it out from the order, and `show` can hide it where
 * it doesn't apply. Periods go through one of two helpers, which differ in what they do when an
 * end is unknown.
 */
import type { OrderKindName, OrderRecord } from '@/api/order-kinds'
import { isOrderState } from '@/config/order-codes'
import type { ValueRow } from '../record-rows/record-row'

type Time = string | null | undefined

/** A period of which both ends are known, else a dash. Each end has a line: in one they would break within a date. */
export const periodLines = (from: Time, to: Time, between: string) =>
  from && to ? [from + between, to] : ['-']

/**
 * Unlike `periodLines`, keeps the end that is known. With '-' for unknown, a start of 2026-06-17
 * alone gives "2026-06-17 - -", and an end alone gives the lines "- - " and the end. Two ends take
 * two lines.
 */
const openPeriod = (from: Time, to: Time, unknown = '') =>
  to ? [`${from || unknown} - `, to] : `${from || unknown} - ${unknown}`
/**
 * The value 2 is also the one for which `leaseRules` demands a channel and its order number.
 */
const fromChannel = (order: OrderRecord) => order.orderSource === 2
const creation: ValueRow<OrderRecord> = {
  label: '创建时间及创建人',
  // Each line falls back by itself, so a known time still shows beside an unknown creator. An
  // empty string counts as unknown too.
  value: (order) => [order.createTime || '-', order.createUserName || '-'],
}

/** The rows of `<lease-info>`. The two kinds call the same addresses by different names. */
export const leaseRows: Record<OrderKindName, ValueRow<OrderRecord>[]> = {
  'short-order': [
    { label: '自营订单号', value: 'orderCode' },
    { label: '订单来源', value: 'orderSourceName' },
    { label: '订单渠道', value: 'channelTypeName' },
    { label: '渠道单号', value: 'channelOrderCode', empty: '', show: fromChannel },
    { label: '运营主体', value: 'accountSubject' },
    { label: '订单获取方式', value: 'orderAcquisitionTypeName' },
    { label: '预计租赁周期', value: (order) => openPeriod(order.startTime, order.endTime) },
    { label: '租期', value: 'rentDays' },
    { label: '下单车型', value: 'originalModelName' },
    { label: '取车门店', value: 'siteName' },
    { label: '上门送车地址', value: 'address' },
    { label: '还车门店', value: 'returnSiteName' },
    { label: '上门取车地址', value: 'returnAddress' },
    { label: '车辆来源', value: 'carSourceName' },
    { label: '车牌号', value: 'carLicenseNo' },
    { label: '交车车型', value: 'carModelName' },
    { label: '实际租赁周期', value: (order) => openPeriod(order.actualStartTime, order.actualEndTime) },
    { label: '取消时间', value: 'cancelTime', show: (order) => isOrderState(order.orderStatus, 'cancelled') },
    { label: '超时时长', value: 'overTimeStr' },
    { label: '订单备注', value: 'remark' },
    { label: '渠道车牌号', value: 'channelCarLicenseNo', show: fromChannel },
    { label: '渠道车型', value: 'channelModelName', show: fromChannel },
    { label: '渠道取车门店', value: 'channelSiteName', show: fromChannel },
    { label: '渠道还车门店', value: 'channelReturnSiteName', show: fromChannel },
    creation,
  ],
  'long-order': [
    { label: '自营订单号', value: 'orderNo' },
    { label: '订单来源', value: 'orderSourceName' },
    { label: '订单获取方式', value: 'orderAcquisitionTypeName' },
    {
      label: '预计租赁周期',
      // The dash marks a missing end here, where the short-term row leaves it blank.
      value: (order) => openPeriod(order.expectedUseCarTime, order.expectedReturnCarTime, '-'),
    },
    { label: '租期', value: 'leaseNumberStr' },
    { label: '下单车型', value: 'originalModelName' },
    { label: '取车门店', value: 'siteName' },
    { label: '上门取车地址', value: 'address' },
    { label: '还车门店', value: 'returnSiteName' },
    { label: '上门还车地址', value: 'returnAddress' },
    { label: '车辆来源', value: 'carSourceName' },
    { label: '车牌号', value: 'licenseNo' },
    { label: '交车车型', value: 'modelName' },
    {
      label: '实际租赁周期',
      // Needs both ends: until the car is back this is a single dash, whereas a short-term order
      // already shows its actual start.
      value: (order) => periodLines(order.realUseCarTime, order.realReturnCarTime, ' - '),
    },
    { label: '取消时间', value: 'cancelTime', show: (order) => isOrderState(order.status, 'cancelled') },
    { label: '超时时长', value: 'timeoutDuration' },
    { label: '订单备注', value: 'remark' },
    creation,
  ],
}
