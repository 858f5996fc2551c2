import type * as api from '../../src/api/notice'
import type { Answers } from '../core/types'

export default {
  '/V5/notice/userUnread': () => ({ type1: 2, type2: 5 }),
} satisfies Answers<typeof api>
