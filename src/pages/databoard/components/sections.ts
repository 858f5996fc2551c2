import { reactive, shallowRef, toRef } from 'vue'
import {
  databoardCarStockStatistics,
  databoardOrderCountDetail,
  databoardOrderRevenue,
  type OrderStatistics,
  type StockStatistics,
} from '@/api/databoard'
import type { Id } from '@/api/post'
import { useRecord } from '@/hooks/use-record'

interface Site {
  /** A store's, or in the overview an organization's; empty for all. */
  siteId: Id
  siteName: string
}

export interface DataboardSection<Data = unknown> extends Site {
  time: number
  channelType: number | ''
  /** The newest answer; one that fails or has no result leaves the one before. */
  data: Data | undefined
  /** No answer has come yet, and none is on its way. */
  failed: boolean
  reload(): Promise<void>
}

type Filters = Pick<DataboardSection, 'siteId' | 'siteName' | 'time' | 'channelType'>

export function useSection<Data>(
  start: Site & { time?: number },
  request: (filters: Filters) => Promise<{ result: Data | null | undefined }>,
): DataboardSection<Data> {
  const filters = reactive<Filters>({ time: 0, channelType: '', ...start })
  const data = shallowRef<Data>()
  // An answer without a result is no failure.
  const answer = useRecord(async () => ({ result: { newest: (await request(filters)).result } }), {
    onLoad: ({ newest }) => (data.value = newest ?? data.value),
  })
  return Object.assign(filters, {
    data,
    failed: toRef(answer, 'failed'),
    reload: answer.reload,
  }) as unknown as DataboardSection<Data>
}

/** Figures with the store that they were asked for, which the header may have left since. */
export type Stock = StockStatistics & Site

export const useStockSection = (store: Site) =>
  useSection<Stock>(store, async ({ siteId, siteName }) => ({
    result: { ...(await databoardCarStockStatistics({ siteId })).result, siteId, siteName },
  }))

const orderCalls = { orderRevenue: databoardOrderRevenue, orderNum: databoardOrderCountDetail }
export type OrderMeasure = keyof typeof orderCalls

type OrderFigures = OrderStatistics & { asked: string }

export function useOrderSection(measure: OrderMeasure, store: Site) {
  const section: DataboardSection<OrderFigures> = useSection<OrderFigures>(
    { ...store, time: 2 },
    async ({ time, siteId, channelType }) => {
      const query = { incomeDateType: time, siteId, channelType }
      const asked = JSON.stringify(query)
      const { result } = await orderCalls[measure](query)
      // Without points the chart stays as it was, unless that was drawn under other filters.
      const drawn = section.data?.asked === asked ? section.data.channel : undefined
      return { result: { ...result, asked, channel: result?.channel?.length ? result.channel : drawn } }
    },
  )
  return section
}
