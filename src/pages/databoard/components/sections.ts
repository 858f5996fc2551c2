import { computed, reactive, toRef } from 'vue'
import { databoardOrderCountDetail, databoardOrderRevenue, type OrderStatistics } from '@/api/databoard'
import type { Id } from '@/api/post'
import { useRecord, type RecordState } from '@/hooks/use-record'

interface Site {
  /** A store's, or in the overview an organization's; empty for all. */
  siteId: Id
  siteName: string
}

export interface DataboardSection<Data = unknown> extends Site {
  time: number
  channelType: number | ''
  /** The newest answer; one that fails or has no result leaves the one before, if that had the same filters. */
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
  // An answer without a result is no failure.
  const answer: RecordState<{ data?: Data | null }> = useRecord(
    async () => ({ result: { data: (await request(filters)).result ?? answer.record?.data } }),
    { about: () => [filters.siteId, filters.time, filters.channelType] },
  )
  return Object.assign(filters, {
    data: computed(() => answer.record?.data ?? undefined),
    failed: toRef(answer, 'failed'),
    reload: answer.reload,
  }) as unknown as DataboardSection<Data>
}

const orderCalls = { orderRevenue: databoardOrderRevenue, orderNum: databoardOrderCountDetail }
export type OrderMeasure = keyof typeof orderCalls

export function useOrderSection(measure: OrderMeasure, store: Site) {
  const section: DataboardSection<OrderStatistics> = useSection<OrderStatistics>(
    { ...store, time: 2 },
    async ({ time, siteId, channelType }) => {
      const { result } = await orderCalls[measure]({ incomeDateType: time, siteId, channelType })
      // Without points the chart stays as it was.
      return {
        result: { ...result, channel: result?.channel?.length ? result.channel : section.data?.channel },
      }
    },
  )
  return section
}
