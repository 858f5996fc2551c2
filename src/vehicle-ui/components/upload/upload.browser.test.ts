/*
 * Browser tests for the photo field against the demo server: uploads that fail or are stopped,
 * stored photos, limits and deletion. mountField feeds every update back into the props as a
 * parent would, so modelValue shows what a form would hold. Failures are queued with next or
 * transfers held before the step that sends the request. The common thread is that ids already
 * held must survive whatever happens to the other photos.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { chooseFiles } from '../../../../testing/choose-files'
import { next, signIn } from '../../../../testing/demo'
import { holdTransfer } from '../../../../testing/hold'
import { mount } from '../../../../testing/mount'
import { told } from '../../../../testing/told'
import { pressBack } from '@/platform/page-stack'
import VeUpload from './upload.vue'

const uploading = '/uploadFile/commonUpload'
/**
 * The ids are not in ascending order, so a field that sorted them would be noticed.
 */
const stored = ['880001', '880003', '880002']

afterEach(() => vi.restoreAllMocks())

async function mountField(given: Record<string, unknown> = {}) {
  const values: string[][] = []
  const mounted = await mount(VeUpload, { modelValue: [], ...given })
  const { props } = mounted
  // Every update is recorded before it is passed back, so a test can also judge the values in
  // between and not just the last.
  props['onUpdate:modelValue'] = (value: string[]) => {
    values.push(value)
    props.modelValue = value
  }
  await signIn()
  return { ...mounted, values }
}

const drawing = '<svg xmlns="http://www.w3.org/2000/svg" width="60" height="40"/>'
/**
 * Spaces fill the drawing up to the wanted size, one byte each. A size below the drawing's own
 * length leaves it as it is.
 */
const photo = (name: string, size = drawing.length) =>
  new File([drawing.padEnd(size)], name, { type: 'image/svg+xml' })

const addTile = page.getByRole('button', { name: '添加照片' })
const pictures = page.getByRole('img', { name: '照片' })

async function add(...photos: File[]) {
  chooseFiles(...photos)
  await addTile.click()
}

test.each([
  ['refused', { code: 500, message: '文件过大' }],
  ['lost on the way', { drop: true }],
])('of three photos one is %s: the others are kept, and it can be sent again', async (_, trouble) => {
  const { props, values } = await mountField()
  // The first upload is given no trouble, so that the trouble queued next meets the second photo.
  await next(uploading)
  await next(uploading, trouble)
  await add(photo('车头.svg'), photo('左侧.svg'), photo('车尾.svg'))
  await told('上传失败，请重试')
  expect(props.modelValue).toHaveLength(2)

  await page.getByRole('button', { name: '点击重试' }).click()
  await expect.poll(() => props.modelValue).toHaveLength(3)
  // Three different ids mean that the retry sent the failed photo and not one of the others again.
  expect(new Set(props.modelValue as string[]).size).toBe(3)
  // No update, not even a passing one, may hand the form an empty or null id for a photo still on
  // its way.
  expect(values.flat().every(Boolean)).toBe(true)
  await expect.element(page.getByRole('button', { name: '点击重试' })).not.toBeInTheDocument()
})

test('a back press stops the uploads, not the page; what has not gone can be sent again', async () => {
  const { props } = await mountField()
  // One upload goes through and the second is held, so the back press comes with one photo done,
  // one under way and one waiting.
  const second = holdTransfer(1)
  await add(photo('车头.svg'), photo('左侧.svg'), photo('车尾.svg'))
  await expect.poll(() => props.modelValue).toHaveLength(1)
  await second.begun()
  // true means that the press was used up here and does not leave the page.
  expect(pressBack()).toBe(true)
  // nth counts from 0, so this waits for a second retry button: the stopped photo and the one that
  // never started.
  await expect.element(page.getByRole('button', { name: '点击重试' }).nth(1)).toBeVisible()
  await expect.element(addTile).toBeVisible()
  expect(props.modelValue).toHaveLength(1)
})

test('stored photos show their pictures in order', async () => {
  await mountField({ modelValue: undefined })
  const { element } = await mountField({ modelValue: stored, disabled: true })
  // The loading picture has no such number in its address and gives undefined, so the poll passes
  // only when all three real pictures are in place.
  const addresses = () => [...element.querySelectorAll('img')].map(({ src }) => /image\/(\d+)/.exec(src)?.[1])
  await expect.poll(addresses).toEqual(stored)
  await expect.element(addTile).not.toBeInTheDocument()
})

test('stored photos that could not be loaded are not lost by adding one', async () => {
  await mountField()
  // Queued before the field gets its stored ids, because it then asks the server about them.
  await next('/uploadFile/getFileInfoList', { drop: true })
  const { props } = await mountField({ modelValue: stored })
  await told('网络错误，换个网络试试')
  await add(photo('划痕.svg'))
  // The ids stay although their pictures never came, and the new one goes to the end.
  await expect.poll(() => props.modelValue).toEqual([...stored, expect.stringMatching(/\d+/)])
})

// The limits are given as texts. 100 bytes are just allowed and 101 are not; of three photos two
// fit. Where only one is asked, the surplus is dropped without a message.
test.each([
  ['a photo over the size', { maxSize: '100' }, [100, 101], 1, '超出允许的文件大小'],
  ['more photos than the field holds', { maxCount: '2' }, [100, 100, 100], 2, '最多选择2张照片'],
  ['a second photo where one is asked', { multiple: false }, [100, 100], 1, undefined],
])('%s is left out', async (_, given, sizes, count, text) => {
  const { props } = await mountField(given)
  await add(...sizes.map((size, index) => photo(`${index}.svg`, size)))
  if (text) await told(text)
  await expect.poll(() => props.modelValue).toHaveLength(count)
  if ('maxCount' in given) await expect.element(addTile).not.toBeInTheDocument()
})

test('a photo is deleted after a question', async () => {
  const { props } = await mountField({ modelValue: undefined })
  // The ids arrive after the mount, as with a form that loads its record later, and must still be
  // shown.
  props.modelValue = stored
  const remove = page.getByRole('button', { name: '删除' }).nth(1)
  await remove.click()
  await page.getByRole('button', { name: '取消' }).click()
  // The third picture is still there, so the cancelled question removed nothing.
  await expect.element(pictures.nth(2)).toBeVisible()
  await remove.click()
  await page.getByRole('button', { name: '确定' }).click()
  await told('移除成功')
  expect(props.modelValue).toEqual([stored[0], stored[2]])
})

test('a gallery without photos says so', async () => {
  const { element } = await mountField({ modelValue: null, disabled: true })
  expect(element.textContent).toContain('暂无数据')
})

test('an empty id is no photo', async () => {
  // Empty ids neither become tiles nor return in the value, which afterwards holds the new id
  // alone.
  const { props } = await mountField({ modelValue: [null, ''] })
  await add(photo('车头.svg'))
  await expect.poll(() => props.modelValue).toEqual([expect.stringMatching(/^\d+$/)])
})

test('photos that the server says nothing of tell so, and can be asked for again', async () => {
  const { props } = await mountField()
  await next('/uploadFile/getFileInfoList', { drop: true })
  props.modelValue = stored
  const failed = page.getByRole('button', { name: '加载失败' })
  // Only the first failed photo is tapped, yet the third must get its picture and no failed one
  // may remain: one tap asks for all of them again.
  await failed.first().click()
  await expect.element(pictures.nth(2)).toHaveAttribute('src', expect.stringContaining(stored[2]!))
  expect(failed.elements()).toEqual([])
})
