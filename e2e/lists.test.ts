/*
 * A log loads ten entries at a time: scrolling to its foot brings the remaining two, and then the
 * end is announced.
 */
import { expect, test } from './support/app'

test('the history of a violation, page by page', async ({ app }) => {
  const calls = app.calls('/V5/bizOperateLog/getList')
  await app.open('pages/utils/logs?id=730001&type=5')
  const cards = app.top.locator('.ve-card')
  await expect(cards).toHaveCount(10)
  await expect(cards.first()).toContainText('违章标签：已联系客户')
  await app.top.getByText('正在加载...').scrollIntoViewIfNeeded()
  await expect(cards).toHaveCount(12)
  await expect(app.top.getByText('没有更多数据了')).toBeVisible()
  // The first entry changed nothing.
  await expect(cards.last()).toContainText('新增违章')
  await expect(cards.last()).toContainText('变更内容 -')
  // Exactly two requests: once 12 entries are there, no third page is asked for.
  expect(calls).toEqual(
    [1, 2].map((pageNumber) => ({ pageSize: 10, bizId: '730001', bizType: '5', pageNumber })),
  )
})
