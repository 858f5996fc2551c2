/*
 * Runs the choosers, the opening of documents and the handling of photos and videos in a real
 * browser. A test first lays down with chooseFiles what the next chooser yields, then opens it and
 * checks the path, name and size that come back. Paths are blob addresses, so a picture can be
 * loaded from one directly to measure it.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { chooseFiles } from '../../testing/choose-files'
import { feedback } from './feedback'
import { chooseFile, keepFile, localFile, openDocument, removeFile, type ChosenFile } from './files'
import { chooseImages, chooserAnswered, chooseVideo, compressVideo, videoInfo } from './media'

/**
 * Quality 1 makes the JPEG heavy, which leaves room for a compressed copy to come out smaller.
 */
async function photo(width: number, height: number, name: string) {
  const canvas = Object.assign(document.createElement('canvas'), { width, height })
  const pen = canvas.getContext('2d')!
  pen.fillStyle = 'teal'
  pen.fillRect(0, 0, width / 2, height)
  const blob = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/jpeg', 1))
  return new File([blob!], name, { type: 'image/jpeg' })
}

async function sizeOf({ path }: ChosenFile) {
  const image = new Image()
  image.src = path
  await image.decode()
  return [image.naturalWidth, image.naturalHeight]
}

test('a document keeps its real name until it is removed; a wrong kind is refused with a word', async () => {
  chooseFiles(new File(['abc'], '合同.终稿.PDF'))
  const file = await chooseFile(['pdf', 'docx'])
  expect(file).toEqual({ path: expect.stringMatching(/^blob:/), name: '合同.终稿.PDF', size: 3 })
  expect(localFile(file.path)?.name).toBe('合同.终稿.PDF')
  await removeFile(file.path)
  // The second removal finds no entry for the path and returns early; it must not throw.
  await removeFile(file.path)
  expect(localFile(file.path)).toBeUndefined()

  chooseFiles(new File(['abc'], '照片.png'))
  await expect(chooseFile(['pdf', 'docx'])).rejects.toMatchObject({ errMsg: expect.any(String) })
  // The toast is set before the rejection, so it can be read here without waiting.
  expect(feedback.toast?.title).toBe('请选择pdf、docx格式的文件')
})

test('a browser opens only what runs no scripts, and saves the rest', async () => {
  onTestFinished(() => void vi.restoreAllMocks())
  // A truthy result counts as an opened window. With null, openDocument would save the file as
  // well and the counts would be off.
  const opened = vi.spyOn(window, 'open').mockReturnValue(window)
  const saved = vi.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(() => {})
  for (const type of ['application/pdf', 'image/png', 'text/plain;charset=utf-8']) {
    await openDocument(keepFile(new File(['abc'], 'a', { type })))
  }
  expect([opened.mock.calls.length, saved.mock.calls.length]).toEqual([3, 0])
  // "image/png+xml" starts like a permitted type, but the pattern wants a semicolon or the end
  // after it.
  for (const type of ['text/html', 'text/xml', 'image/svg+xml', 'image/png+xml', '']) {
    await openDocument(keepFile(new File(['abc'], 'a', { type })))
  }
  // The spies count on across both loops: still three opened, and now five saved.
  expect([opened.mock.calls.length, saved.mock.calls.length]).toEqual([3, 5])
})

test.each([
  ['documents', () => chooseFile(['pdf'])],
  ['photos', () => chooseImages()],
  ['videos', () => chooseVideo()],
])('whoever closes the chooser of %s is told apart from a failure', async (_, open) => {
  chooseFiles()
  await expect(open()).rejects.toMatchObject({ cancelled: true })
})

// The longest side sets the scale: 2048 / 3000 turns 1500 into 1024. Three photos are offered with
// a count of 2, so the third is left out.
test('compressed photos fit into 2048 px, small ones and originals stay as they are', async () => {
  const large = await photo(3000, 1500, 'large.jpeg')
  const small = await photo(60, 40, 'small.jpeg')
  chooseFiles(large, small, small)
  const compressed = await chooseImages({ count: 2, sizeType: 'compressed' })
  expect(await Promise.all(compressed.map(sizeOf))).toEqual([
    [2048, 1024],
    [60, 40],
  ])
  // A scaled copy is a new JPEG whose extension is replaced by ".jpg"; the original below keeps
  // ".jpeg".
  expect(compressed[0]!.name).toBe('large.jpg')
  expect(compressed[0]!.size).toBeLessThan(large.size)
  chooseFiles(large)
  expect(await chooseImages({ sizeType: 'original' })).toMatchObject([
    { name: 'large.jpeg', size: large.size },
  ])
})

test('a video that nothing here can make smaller goes on as it is; what is no video tells so', async () => {
  // Three bytes of text under a video type: they pass the chooser, but no video can be read from
  // them.
  chooseFiles(new File(['abc'], '交车.mp4', { type: 'video/mp4' }))
  const { path, size } = await chooseVideo()
  expect(await compressVideo(path, size)).toEqual({ path, size: 3 })
  await expect(videoInfo(path)).rejects.toMatchObject({ errMsg: 'getVideoInfo:fail' })
})

test('a form waits for a photo that is still scaled down, not for a chooser that was closed without a word', async () => {
  const touch = () => document.dispatchEvent(new Event('pointerdown'))
  chooseFiles(await photo(3000, 2000, 'IMG_1.jpg'))
  const ready = vi.fn()
  const choice = chooseImages({ sizeType: 'compressed' }).then(ready)
  const answered = chooserAnswered(choice)
  // This touch comes while the photo is still on its way and must not end the wait: the choice has
  // to be ready first.
  await Promise.resolve().then(touch)
  await answered
  expect(ready).toHaveBeenCalledOnce()

  // The swallowed click opens no chooser, so neither files nor a cancellation arrive. The touch on
  // the page is what ends this wait.
  vi.spyOn(HTMLInputElement.prototype, 'click').mockImplementationOnce(() => {})
  const silent = chooserAnswered(chooseImages())
  touch()
  await silent
})
