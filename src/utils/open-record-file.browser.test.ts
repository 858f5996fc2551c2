/*
 * Runs the opening of stored files in a real browser page against the demo server. Files are
 * uploaded first, and the ids that come back are then opened. The outcome is read from the spied
 * `window.open` and from the shared feedback and overlay state.
 */
import { defineComponent, h } from 'vue'
import { expect, test, vi } from 'vitest'
import { next, signIn } from '../../testing/demo'
import { mount } from '../../testing/mount'
import { overlays } from '@/platform/device/overlays'
import { feedback } from '@/platform/feedback'
import { keepFile } from '@/platform/files'
import { isDocument, openRecordFile } from './open-record-file'
import { uploadOne } from './upload-one'

test.each([
  [{ originalFileName: '合同.DOCX', openUrl: '/file/7' }, true],
  [{ originalFileName: 'pdf截图.jpg', openUrl: '/pdf/7' }, false],
  [{ originalFileName: '合同v1.2', openUrl: '/file/7.pdf?ticket=a' }, true],
  [{ openUrl: '/word/7' }, true],
  [{ openUrl: '/file/7?ticket=a.pdf' }, false],
])('%o is a document: %s', (file, wanted) => {
  // A name with a known ending decides before the link does. '合同v1.2' has none, so '/file/7.pdf'
  // settles it, with the query cut off.
  expect(isDocument(file)).toBe(wanted)
})

test('a document opens once in the viewer, a picture in the preview, and a failed download says so', async () => {
  await mount(defineComponent(() => () => h('div')))
  await signIn()
  const store = async (name: string) => (await uploadOne(keepFile(new File(['x'], name)))).result[0].fileIdStr
  const viewer = vi.spyOn(window, 'open').mockReturnValue(window)
  const policy = await store('保单.pdf')
  // The second call starts while the first is under way and returns at once.
  await Promise.all([openRecordFile(policy), openRecordFile(policy)])
  expect(viewer).toHaveBeenCalledOnce()

  await next(`/uploadFile/image/${policy}.pdf`, { status: 404 })
  await openRecordFile(policy, { overlay: true })
  // No loading text may be left behind by a failed download.
  expect([feedback.toast?.title, feedback.loading]).toEqual(['下载失败', undefined])

  const photo = await store('保单.jpg')
  await openRecordFile(photo)
  expect(overlays.preview?.addresses).toEqual([expect.stringContaining(photo)])
})
