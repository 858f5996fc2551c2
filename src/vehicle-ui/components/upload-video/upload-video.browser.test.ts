/*
 * Browser tests for the video field against the demo server: uploading, playing, deleting,
 * cancelling, a lost connection and the size limit. One real video is fetched before all tests and
 * chosen again where an upload has to succeed or break off. Outcomes of the upload are arranged
 * before the file is chosen, because choosing starts it.
 */
import { afterEach, beforeAll, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { chooseFiles } from '../../../../testing/choose-files'
import { next, signIn } from '../../../../testing/demo'
import { holdTransfer } from '../../../../testing/hold'
import { mount } from '../../../../testing/mount'
import { told } from '../../../../testing/told'
import { feedback } from '@/platform/feedback'
import { fileOpenUrl } from '@/utils/upload-tool'
import VeUploadVideo from './upload-video.vue'

const uploading = '/uploadFile/commonUpload'
let video: File

// A playable file is needed, as one test reads the duration from the player. The stored blob is
// wrapped as a File to give it a name and a type.
beforeAll(async () => {
  await mount(VeUploadVideo)
  await signIn()
  const stored = await fetch(fileOpenUrl({ fileIdStr: '880015', fileName: '交车视频.mp4' }))
  video = new File([await stored.blob()], '交车.mp4', { type: 'video/mp4' })
})
afterEach(() => vi.restoreAllMocks())

/**
 * The hint is visible only while the field has no video, so it also tells that the field is empty.
 */
const add = page.getByText('请勿用高像素或4K拍摄，1G视频压缩约1~3分钟')
const tile = page.getByRole('button', { name: '播放视频' })

async function choose(file: File) {
  // The file is laid ready before the tap that asks for it.
  chooseFiles(file)
  await add.click()
}

test('a video is uploaded, played and deleted', async () => {
  const { props } = await mount(VeUploadVideo, { modelValue: null })
  await choose(video)
  await expect.element(tile).toBeVisible()
  // The value is a list with one id made of digits. After deletion it is null, not an empty list.
  expect(props.modelValue).toEqual([expect.stringMatching(/^\d+$/)])

  await tile.click()
  await expect.element(page.getByRole('heading', { name: '视频播放' })).toBeVisible()
  const player = document.querySelector('video')!
  // The duration is NaN until the metadata has loaded, and NaN is not greater than 3, so the poll
  // goes on until then.
  await expect.poll(() => player.duration).toBeGreaterThan(3)
  await page.getByRole('button', { name: '返回' }).last().click()

  await page.getByRole('button', { name: '删除' }).click()
  await page.getByRole('button', { name: '确定' }).click()
  await expect.element(add).toBeVisible()
  expect(props.modelValue).toBeNull()
})

test('only the lost connection is told, not the cancel of the user', async () => {
  const { props } = await mount(VeUploadVideo, { modelValue: null })
  const upload = holdTransfer()
  await choose(video)
  // Cancelling only makes sense once the transfer is under way.
  await upload.begun()
  await page.getByRole('button', { name: '取消上传' }).click()
  await expect.element(page.getByText('上传中')).not.toBeInTheDocument()
  // This has to be checked before the dropped connection below, which does raise a message.
  expect(feedback.toast).toBeUndefined()

  await next(uploading, { drop: true })
  await choose(video)
  await told('网络异常,请稍后再试')
  expect(props.modelValue).toBeNull()
})

test('a video over the limit is refused with both sizes', async () => {
  await mount(VeUploadVideo, { modelValue: null, maxMB: 1 })
  // Zero bytes are enough here, since the file is refused for its size.
  await choose(new File([new Uint8Array(1.5 * 1024 * 1024)], '长视频.mp4', { type: 'video/mp4' }))
  await expect.element(page.getByText('请选择不超过1MB的文件, 当前文件1.5MB')).toBeVisible()
  await page.getByRole('button', { name: '确定' }).click()
})
