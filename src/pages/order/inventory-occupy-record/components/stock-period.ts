/*
 * Shows a stock period as two texts, with a dash for an empty time.
 */
import type { ChannelSyncStore } from '@/api/channel-sync-store'
import type { RecordRow } from '@/components/record-rows/record-row'

export const stockPeriodRow: RecordRow<ChannelSyncStore> = {
  label: '库存周期',
  value: ({ fromTime, toTime }) => [`${fromTime || '-'} 至`, toTime || '-'],
}
