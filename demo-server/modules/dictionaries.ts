/*
 * Answers requests for option lists by dictionary code; an unknown code yields an empty list
 * instead of an error, and disabled items are left out unless `getInfo` is told to include them.
 */
import type * as api from '../../src/api/dictionaries'
import { holds } from '../core/paging'
import type { Answers } from '../core/types'
import { dictionaries } from '../data/dictionaries'

export default {
  '/dict/getInfo': ({ codeList, includeDisabled }) =>
    Object.fromEntries(
      codeList.map((code) => [
        code,
        (dictionaries[code] ?? []).filter((item) => includeDisabled || item.isEnabled === 1),
      ]),
    ),
  '/dict/getSelectInfo': ({ dictCode, nameLike }) =>
    (dictionaries[dictCode] ?? []).filter((item) => item.isEnabled === 1 && holds(item, nameLike, 'name')),
} satisfies Answers<typeof api>
