/*
 * Pages through the peers; the name filter comes first, so pages are cut from the matches only.
 */
import type * as api from '../../src/api/peer'
import { holds, paged } from '../core/paging'
import type { Answers } from '../core/types'

export default {
  '/V5/sameIndustryInfo/findPageList': (query, { data }) =>
    paged(
      data.peers.filter((peer) => holds(peer, query.industryName, 'industryName')),
      query,
    ),
} satisfies Answers<typeof api>
