/*
 * Mounts bare components that call `useSubmit` in their setup and hand the result out through a
 * variable, so that a test can tap by calling `submit` itself. The checks are how often `send` ran
 * and whether `busy` holds afterwards.
 */
import { defineComponent, h, ref } from 'vue'
import { expect, test, vi } from 'vitest'
import { signIn } from '../../testing/demo'
import { mount } from '../../testing/mount'
import { told } from '../../testing/told'
import { relaunch } from '@/platform/pages'
import { useFormWork } from './use-form-work'
import { useSubmit } from './use-submit'

test('sends once, is free again after a refusal and busy for good once the page has left', async () => {
  const send = vi.fn<() => Promise<unknown>>()
  let form!: ReturnType<typeof useSubmit>
  const Form = defineComponent(() => {
    form = useSubmit(send)
    return () => h('form')
  })
  await mount(Form)
  await signIn()

  send.mockRejectedValueOnce({ statusCode: 200, data: { code: 500, message: '车辆已被占用' } })
  // The second call finds the first under way, since `submit` marks itself before its first wait.
  // The refusal is a plain object and no `Error`, so it is swallowed.
  await Promise.all([form.submit(), form.submit()])
  expect([send.mock.calls.length, form.busy.value]).toEqual([1, false])

  send.mockResolvedValueOnce(undefined)
  await form.submit()
  expect(form.busy.value).toBe(false)

  send.mockImplementationOnce(() => relaunch('/pages/utils/logs'))
  await form.submit()
  // Leaving the page has locked the form, so this call returns at once and the count stays at 3.
  await form.submit()
  expect([send.mock.calls.length, form.busy.value]).toEqual([3, true])
})

test('stays busy after a success that locks it', async () => {
  let form!: ReturnType<typeof useSubmit>
  const send = vi.fn(async () => form.lock())
  await mount(defineComponent(() => ((form = useSubmit(send)), () => h('form'))))
  await form.submit()
  await form.submit()
  expect([send.mock.calls.length, form.busy.value]).toEqual([1, true])
})

test('of a whole list each record is sent once, and holds up no other', async () => {
  const opened = ref(1)
  const answers: (() => void)[] = []
  const send = vi.fn(() => new Promise<void>((resolve) => answers.push(resolve)))
  let dialog!: ReturnType<typeof useSubmit>
  const Dialog = defineComponent(() => {
    dialog = useSubmit(send, () => opened.value)
    return () => h('form')
  })
  await mount(Dialog)
  // The id is read as each tap begins, so the third finds record 1 under way and sends nothing.
  const taps = [1, 2, 1].map((id) => {
    opened.value = id
    return dialog.submit()
  })
  // `send` runs only after the wait for unfinished work, not within the tap itself.
  await vi.waitFor(() => expect(send).toHaveBeenCalledTimes(2))
  answers[0]!()
  await taps[0]
  expect(dialog.busy.value).toBe(false)
  opened.value = 2
  expect(dialog.busy.value).toBe(true)
})

test('what an answer has replaced is told, also when another fails under the same tap', async () => {
  const send = vi.fn(async () => undefined)
  let form!: ReturnType<typeof useSubmit>
  let work!: ReturnType<typeof useFormWork>
  await mount(defineComponent(() => ((form = useSubmit(send)), (work = useFormWork()), () => h('form'))))
  void work.during(Promise.resolve().then(work.replaced))
  // Rejects from a timer, after the work above has reported its replacement, so the failure comes
  // last and must not hide it.
  work.during(new Promise((_, refuse) => setTimeout(refuse))).catch(() => undefined)
  await form.submit()
  await told('填写内容已自动更正，请核对后再提交')
  expect(send).not.toHaveBeenCalled()
})

test('sends nothing for a page that was left while the tap waited', async () => {
  const send = vi.fn(async () => undefined)
  let form!: ReturnType<typeof useSubmit>
  let work!: ReturnType<typeof useFormWork>
  await mount(defineComponent(() => ((form = useSubmit(send)), (work = useFormWork()), () => h('form'))))
  await signIn()
  let answer!: () => void
  void work.during(new Promise<void>((resolve) => (answer = resolve)))
  const submitted = form.submit()
  await relaunch('/pages/utils/logs')
  // The tap passed the busy check while the page was still open; only the second look at the lock,
  // after this wait, keeps `send` from running.
  answer()
  await submitted
  expect(send).not.toHaveBeenCalled()
})
