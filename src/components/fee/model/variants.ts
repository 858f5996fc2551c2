import type { PriceQuote } from '@/api/order-price'
import type { OrderKindName } from '@/api/order-kinds'
import type { Amount } from './fee-form'
import { feeSectionKinds, workOrderFeeSectionKinds, type FeeSectionKinds } from './section-kinds'

type ByItem<Value> = Partial<Record<string, Value>>

/** All that differs between the fee forms of short-term and long-term orders and of their work orders. */
export interface FeeVariant {
  kind: OrderKindName
  sectionKinds: FeeSectionKinds
  templateSort: 1 | 2
  /** The row that holds an item's unit price. */
  unitPriceRows: ByItem<string>
  /** The field of a quote's base price that fills an item. */
  basePrices: ByItem<Exclude<keyof NonNullable<PriceQuote['basePrice']>, 'id'>>
  /** What an item holds after a quote for a model that has no price. */
  withoutBasePrice: ByItem<Amount>
  /** Items that a quote of 0 leaves empty. */
  emptyWhenFree: string[]
  /** Groups of a summary start unfolded. */
  childrenToggle?: true
}

const deposits = { 租车押金: 'carDeposit', 违章押金: 'illegalDeposit' } as const

const byKind: Record<OrderKindName, Omit<FeeVariant, 'kind' | 'sectionKinds'>> = {
  'short-order': {
    templateSort: 1,
    unitPriceRows: { 车辆租金: '日租价' },
    basePrices: { 日租价: 'avgPrice', 手续费: 'poundageAmount', ...deposits },
    withoutBasePrice: { 日租价: 0, 车辆租金: '', 手续费: '', 基础保险: '', 租车押金: 0, 违章押金: 0 },
    emptyWhenFree: ['车辆租金', '手续费', '基础保险'],
  },
  'long-order': {
    templateSort: 2,
    unitPriceRows: { 车辆租金: '月租价（标准）', 手续费: '手续费（标准）', 基础保险: '基础保险（标准）' },
    basePrices: {
      '月租价（标准）': 'price',
      手续费: 'poundageAmount',
      '手续费（标准）': 'poundageAmount',
      '基础保险（标准）': 'insuranceAmount',
      ...deposits,
    },
    withoutBasePrice: {
      '月租价（标准）': 0,
      车辆租金: 0,
      '手续费（标准）': 0,
      手续费: 0,
      '基础保险（标准）': 0,
      基础保险: 0,
      租车押金: 0,
      违章押金: 0,
    },
    emptyWhenFree: [],
    childrenToggle: true,
  },
}

export const feeVariant = (kind: OrderKindName, { workOrder = false } = {}): FeeVariant => ({
  kind,
  sectionKinds: (workOrder ? workOrderFeeSectionKinds : feeSectionKinds)[kind],
  ...byKind[kind],
})
