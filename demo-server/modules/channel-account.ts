import type * as api from '../../src/api/channel-account'
import { paged } from '../core/paging'
import type { Answers } from '../core/types'

export default {
  '/V5/channelAccount/pageList': (query, { data }) => paged(data.channelAccounts.map(withoutPassword), query),
  '/V5/channelAccount/selectList': (_, { data }) => data.channelAccounts.map(withoutPassword),
} satisfies Partial<Answers<typeof api>>

/** Only the account's own form gets it. */
const withoutPassword = (account: api.ChannelAccount) => ({ ...account, password: undefined })
