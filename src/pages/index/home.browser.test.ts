/*
 * Runs the message entry and the notice popup in a real browser against the demo answers. The
 * hooks below mount an empty component and sign in once, before the tests mount what they need.
 * The notice API stays real but is spied on, so a test can see both what is shown and whether a
 * notice was reported as read.
 */
import { beforeAll, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { next, signIn } from '../../../testing/demo'
import { mount } from '../../../testing/mount'
import { told } from '../../../testing/told'
import { noticeRead } from '@/api/notice'
import MessageEntry from './components/message-entry.vue'
import Tips from './components/tips.vue'

vi.mock('@/api/notice', { spy: true })

beforeAll(async () => {
  await mount({ render: () => null })
  await signIn()
})

test('the bell tells how many messages are new', async () => {
  const { props } = await mount(MessageEntry, { unread: 0, ringing: false })
  // The count is shown as it is up to 998; from 999 on the text says 999+.
  for (const [unread, text] of [
    [0, '消息中心'],
    [998, '有998条新消息'],
    [999, '有999+条新消息'],
  ] as const) {
    props.unread = unread
    await expect.element(page.getByRole('button')).toHaveTextContent(text)
  }
})

test('a notice is cut when it is long, and read only when it could be shown', async () => {
  let tips: InstanceType<typeof Tips> | undefined
  // Vue calls a function ref with null on unmount, so the last real instance is kept.
  await mount(Tips, { ref: (instance: typeof tips) => (tips = instance ?? tips) })
  const detail = '/V5/notice/userNoticeDetail'
  const dialog = page.getByRole('dialog')
  // A title of 80 characters stays whole; one of 81 is cut to its first 60 and three dots.
  for (const [length, shown] of [
    [80, '长'.repeat(80)],
    [81, `${'长'.repeat(60)}...`],
  ] as const) {
    await next(detail, { result: { id: 782001, typeName: '公告', title: '长'.repeat(length) } })
    tips!.open(782001)
    await expect.element(dialog.getByRole('paragraph')).toHaveTextContent(new RegExp(`^${shown}$`))
    expect(dialog.getByRole('button', { name: '下一条' }).query()).toBeNull()
  }
  // The notices opened above may have been reported as read, so the count starts anew before the
  // failing one.
  vi.mocked(noticeRead).mockClear()
  await next(detail, { code: 500, message: '系统繁忙' })
  tips!.open(781999)
  // Waiting for the message and the dialog comes first: the check below does not retry, and would
  // pass too early while the answer is still under way.
  await told('系统繁忙')
  await expect.element(dialog).toBeVisible()
  expect(noticeRead).not.toHaveBeenCalled()
})
