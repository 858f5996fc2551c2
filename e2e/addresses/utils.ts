/*
 * Gives the addresses of shared utility pages as data rows, each with a route and, where needed, a
 * query, or another page to start from and the elements to tap there.
 */
import { issueTicket } from '../../demo-server/core/tickets'
import { fileIds } from '../../demo-server/data/files'
import type { AddressRow } from '../support/addresses'

export default [
  {
    route: 'pages/utils/logs',
    // Both values come from one log record, so the id and the type match.
    async query(world) {
      const { bizId, bizType } = await world.find('operateLogs')
      return { id: bizId, type: bizType }
    },
  },
  { route: 'pages/utils/moreFilter', from: 'pages/order/order', taps: ['text=筛选'] },
  {
    route: 'pages/utils/selector',
    from: 'pages/order/order',
    taps: ['text=筛选', 'role=group[name="车型"] >> role=button'],
  },
  { route: 'pages/utils/uploadFile', query: { fileTypes: '["pdf","jpg"]', fileIndex: 0 } },
  {
    route: 'pages/utils/video-player',
    query: { src: `/prod/api/uploadFile/image/${fileIds.handoverVideo}.mp4?ticket=${issueTicket('demo')}` },
  },
] satisfies AddressRow[]
