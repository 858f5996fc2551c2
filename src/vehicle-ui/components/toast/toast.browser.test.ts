/*
 * Browser tests for the toast, driven through the show, showLoading and hideLoading methods of its
 * instance. Faked timers let the test stand at exact moments of a message's life.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { h, nextTick, ref } from 'vue'
import { mount } from '../../../../testing/mount'
import { letTapsThrough } from '../../../../testing/taps'
import VeToast from './toast.vue'

// Real timers come back even when an assertion fails halfway.
afterEach(() => void vi.useRealTimers())

test('a new message starts the time again, and only the end of the time calls back', async () => {
  const toast = ref<InstanceType<typeof VeToast>>()
  await mount({ render: () => h(VeToast, { ref: toast }) })
  await letTapsThrough()
  const callback = vi.fn()
  const shown = () => page.getByRole('status').query()?.textContent?.trim()

  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  toast.value!.show({ title: '请先选择客户公司' })
  vi.advanceTimersByTime(1500)
  toast.value!.show({ title: '操作成功', callback })
  // 3000 ms have passed since the first message but only 1500 since the second. Another 500 ends
  // the second at 2000.
  vi.advanceTimersByTime(1500)
  await nextTick()
  expect(shown()).toBe('操作成功')
  // The corner lies far from the text, so finding the toast there means that it covers the page.
  expect(document.elementFromPoint(20, 20)!.closest('.ve-toast'), 'takes every tap').not.toBeNull()
  expect(callback).not.toHaveBeenCalled()
  vi.advanceTimersByTime(500)
  expect(callback).toHaveBeenCalledOnce()

  toast.value!.showLoading({ title: '正在上传中...', callback })
  vi.advanceTimersByTime(60_000)
  await nextTick()
  expect(shown()).toBe('正在上传中...')
  toast.value!.hideLoading()
  await nextTick()
  // Hiding a loading toast must not call back, however much later.
  vi.advanceTimersByTime(900_000)
  await nextTick()
  expect(shown()).toBeUndefined()
  expect(callback).toHaveBeenCalledOnce()
})
