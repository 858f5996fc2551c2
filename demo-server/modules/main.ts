/*
 * Answers three simple reads: the user's menu keys, a fixed index flag and the company's
 * enterprise record.
 */
import type * as api from '../../src/api/main'
import type { Answers } from '../core/types'
import { menusOf } from '../data/staff'

export default {
  '/main/menus': (_, { user }) => menusOf(user).map((key) => ({ key })),
  '/main/indexInfo': () => ({ vqxBanner: 1 }),
  '/enterprise/detail': (_, { data }) => data.enterprise,
} satisfies Answers<typeof api>
