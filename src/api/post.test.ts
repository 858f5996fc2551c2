/*
 * Checks how each kind of call reshapes the server's `result` before the app reads it. A table row
 * names a call, the raw result fed through the mocked HTTP layer, and what the caller must get.
 */
import { expect, test, vi } from 'vitest'
import { httpRequest } from '@/utils/http'
import { post, postForList, postForPage, postForSummary, postToFind } from './post'

vi.mock('@/utils/http', () => ({ httpRequest: vi.fn() }))

const list = postForList('/list')<void, unknown[]>
const page = postForPage('/page')<void, unknown>
const find = postToFind('/find')<void, unknown>
const total = postForSummary('/total')<void, object>
const record = post('/record')<void, unknown>

const rows = [{ id: 1 }]
/**
 * `total` is 31 although there is one row, so the case shows that a page's own counts are kept and
 * not recounted from `data`.
 */
const wholePage = { data: rows, total: 31, totalPage: 4 }
const noPage = { data: [], total: 0, totalPage: 0 }

test.each([
  ['a list', list, rows, rows],
  ['a page for a list', list, wholePage, rows],
  ['no list', list, null, []],
  ['a page', page, wholePage, wholePage],
  ['a list for a page', page, rows, { data: rows, total: 1, totalPage: 1 }],
  ['no page', page, null, noPage],
  ['a page without rows', page, { ...noPage, data: null }, noPage],
  ['who was found', find, rows[0], rows[0]],
  ['nobody', find, null, null],
  ['an empty record for nobody', find, {}, null],
  ['no totals', total, null, {}],
  [
    'codes as texts, and as yes and no',
    record,
    { orderList: [{ orderSource: '2', channelType: '-3', sendServiceFlag: true, returnServiceFlag: false }] },
    { orderList: [{ orderSource: 2, channelType: -3, sendServiceFlag: 1, returnServiceFlag: 0 }] },
  ],
  [
    'codes that are missing',
    record,
    { channelType: null, channelOrderMaintenance: '' },
    { channelType: null, channelOrderMaintenance: '' },
  ],
])('the app reads %s', async (_, call, result, read) => {
  // Cloned, so that a call which converts its result in place cannot also change the shared
  // `rows`, `wholePage` or `noPage` it is compared with.
  vi.mocked(httpRequest).mockResolvedValue({ code: 200, result: structuredClone(result) })
  expect((await call()).result).toEqual(read)
})
