import { askForFiles } from './device/ask-for-files'
import { isNative } from './device/native'
import { atMost, inPicker } from './device/outside'
import { overlays } from './device/overlays'
import { scaleDown } from './device/scale-down'
import { saveInBrowser, toChosen, type ChosenFile } from './files'
import { nameOfAddress } from './device/transfer'

export { chooserAnswered } from './device/outside'

export interface ImageChoice {
  count?: number
  /** "compressed": a large photo comes scaled down. */
  sizeType?: 'original' | 'compressed'
  sources?: ('album' | 'camera')[]
}

const phone = () => import('./device/phone-media')

async function askForImages({ count, sizeType, sources }: Required<ImageChoice>) {
  const files = await askForFiles({
    accept: 'image/*',
    multiple: count > 1,
    capture: !sources.includes('album'),
  })
  const images: ChosenFile[] = []
  // One after another: a dozen large photos at once would not fit into memory.
  for (const file of atMost(count, files)) {
    images.push(toChosen(sizeType === 'compressed' ? await scaleDown(file) : file))
  }
  return images
}

/** Photos taken or picked. Rejects with a `ChooseFailure`. */
export function chooseImages(choice: ImageChoice = {}): Promise<ChosenFile[]> {
  const { count = 9, sizeType = 'original', sources = ['album', 'camera'] } = choice
  const full = { count, sizeType, sources }
  return inPicker(() => (isNative ? phone().then((media) => media.chooseImages(full)) : askForImages(full)))
}

/** Shows pictures over the whole screen, the given one first. */
export function previewImages(addresses: string[], current = 0) {
  if (addresses.length) overlays.preview = { addresses, current }
}

/** A video of the album, as it is. Rejects with a `ChooseFailure`. */
export function chooseVideo(): Promise<ChosenFile> {
  return inPicker(() =>
    isNative
      ? import('./device/phone-files').then((files) => files.pickVideo())
      : askForFiles({ accept: 'video/*' }).then(([file]) => toChosen(file!)),
  )
}

export interface VideoInfo {
  /** Seconds. */
  duration: number
  width: number
  height: number
}

/** Rejects when the file can't be read as a video. */
export async function videoInfo(path: string): Promise<VideoInfo> {
  if (isNative) return (await import('./device/phone-files')).videoInfo(path)
  const video = document.createElement('video')
  return new Promise((resolve, reject) => {
    video.preload = 'metadata'
    video.onloadedmetadata = () =>
      resolve({ duration: video.duration, width: video.videoWidth, height: video.videoHeight })
    video.onerror = () => reject({ errMsg: 'getVideoInfo:fail' })
    video.src = path
  })
}

/** A smaller copy, or the same file where the platform can't make one. */
export async function compressVideo(path: string, size: number): Promise<{ path: string; size: number }> {
  return isNative ? (await phone()).compressVideo(path, size) : { path, size }
}

/** Whether `saveImage` failed because the app may not write into the album. */
export function isAlbumRefusal(failure: { errMsg?: string; message?: string }) {
  return !!(failure.errMsg ?? failure.message)?.includes('Permission')
}

/** Puts a picture into the phone's album; a browser saves it among its downloads. Rejects when that fails. */
export async function saveImage(address: string) {
  if (isNative) return (await phone()).saveImage(address)
  const answer = await fetch(address)
  if (!answer.ok) throw { errMsg: `saveImage:fail status ${answer.status}` }
  const picture = await answer.blob()
  // The server's refusals come with the status 200 too.
  if (picture.type.includes('json')) throw { errMsg: 'saveImage:fail no picture' }
  const local = URL.createObjectURL(picture)
  saveInBrowser(local, nameOfAddress(address))
  setTimeout(() => URL.revokeObjectURL(local), 60_000)
}
