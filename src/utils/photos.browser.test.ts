/*
 * Runs the photo helpers in a real browser, signed in to the demo set-up, with the file chooser
 * and the next upload answer prepared by each test. It covers how many photos come back, and what
 * the caller and the user get when an upload fails.
 */
import { afterEach, beforeAll, expect, test, vi } from 'vitest'
import { chooseFiles } from '../../testing/choose-files'
import { next, signIn } from '../../testing/demo'
import { mount } from '../../testing/mount'
import { feedback } from '@/platform/feedback'
import { keepFile, localFile } from '@/platform/files'
import { chooseImageWithPermission, uploadImageWithPermission } from './photos'

beforeAll(async () => {
  await mount({ render: () => null })
  await signIn()
})
afterEach(() => vi.restoreAllMocks())

const told = () => feedback.toast?.title
const photo = () => new File(['<svg/>'], '驾驶证.svg', { type: 'image/svg+xml' })

test('one photo unless the caller wants more; none when the user closes the chooser', async () => {
  chooseFiles(photo(), photo())
  expect(await chooseImageWithPermission()).toHaveLength(1)
  chooseFiles(photo(), photo())
  expect(await chooseImageWithPermission({ count: 3 })).toHaveLength(2)
  chooseFiles()
  expect(await chooseImageWithPermission()).toEqual([])
})

// Each row gives a change to the upload's answer, the file expected back and the toast. Without a
// reason from the server the general network text is shown.
test.each([
  ['kept', {}, { fileName: '驾驶证.svg', openUrl: expect.stringContaining('.svg?ticket=') }, undefined],
  ['refused', { code: 500, message: '图片不清晰' }, undefined, '图片不清晰'],
  ['refused without a word', { code: 500 }, undefined, '网络异常,请稍后再试'],
  ['answered with no answer', { status: 502 }, undefined, '网络异常,请稍后再试'],
  ['lost', { drop: true }, undefined, '网络异常,请稍后再试'],
])('a photo that is %s leaves the phone', async (_, change, file, text) => {
  // The toast is shared state: one left by an earlier row would spoil the row that expects none.
  feedback.toast = undefined
  await next('/uploadFile/commonUpload', change)
  const path = keepFile(photo())
  const answer = await uploadImageWithPermission(path)
  if (file) expect(answer).toMatchObject(file)
  else expect(answer).toBeUndefined()
  expect(told()).toBe(text)
  // The local file is removed after a failure too, because the removal sits in a finally.
  expect(localFile(path)).toBeUndefined()
})
