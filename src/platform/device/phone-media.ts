/*
 * Gets photos from the camera or the gallery, shrinks videos and puts pictures into the album. A
 * choice goes from the source sheet through a plugin to files with path, name and size, and
 * whatever fails on the way leaves as a ChooseFailure. Compression falls back to the video it was
 * given, whereas saving rejects.
 */
import { Camera, CameraResultType, CameraSource } from '@capacitor/camera'
import { Filesystem } from '@capacitor/filesystem'
import { showActionSheet } from '../feedback'
import { keepUri, localUri, type ChosenFile } from '../files'
import type { ImageChoice } from '../media'
import { chooseFailure, deleteFile, newPlace, readableUri, sizeOf } from './phone-files'
import { atMost } from './outside'
import { PhoneTools } from './phone-tools'
import { receiveFile } from './phone-transfer'
import { nameOfAddress } from './transfer'

const sizes = { original: { quality: 100 }, compressed: { quality: 80, width: 2048, height: 2048 } }

async function toChosen(photo: string): Promise<ChosenFile> {
  const uri = readableUri(photo)
  return { path: keepUri(uri), name: nameOfAddress(uri), size: await sizeOf(uri) }
}

async function askForSource(sources: ImageChoice['sources'] & object) {
  if (sources.length === 1) return sources[0]
  const chosen = await showActionSheet(['拍照', '从相册选择'])
  // The items stand in the same order as the sheet's. An index beyond them gives undefined, which
  // the caller takes as a cancellation.
  return (['camera', 'album'] as const)[chosen]
}

async function takePhoto(sizeType: keyof typeof sizes) {
  const { path } = await Camera.getPhoto({
    ...sizes[sizeType],
    source: CameraSource.Camera,
    resultType: CameraResultType.Uri,
  })
  return [path!]
}

async function pickPhotos(sizeType: keyof typeof sizes, count: number) {
  const { photos } = await Camera.pickImages({ ...sizes[sizeType], limit: count })
  return atMost(count, photos).map(({ path }) => path!)
}

export async function chooseImages({ count, sizeType, sources }: Required<ImageChoice>) {
  try {
    const source = await askForSource(sources)
    // The word matters: chooseFailure looks for "cancel" in the message and then shows no toast.
    if (!source) throw new Error('cancelled')
    const uris = await (source === 'camera' ? takePhoto(sizeType) : pickPhotos(sizeType, count))
    return await Promise.all(uris.map(toChosen))
  } catch (error) {
    throw chooseFailure(error)
  }
}

export async function compressVideo(path: string, size: number) {
  const uri = localUri(path)!
  // Whatever the source was, the copy ends in .mp4: "clip.mov" becomes "clip.mp4".
  const target = await newPlace(`${nameOfAddress(uri).replace(/\.\w+$/, '')}.mp4`)
  try {
    await PhoneTools.compressVideo({ uri, target })
    const smaller = await sizeOf(target)
    // A copy of the same size or larger is no gain. It is deleted below, as is what a failed
    // attempt left, and the caller goes on with the original.
    if (smaller < size) return { path: keepUri(target), size: smaller }
  } catch (error) {
    console.debug('compressVideo', error)
  }
  void deleteFile(target)
  return { path, size }
}

export async function saveImage(address: string) {
  // Only older phones have to be asked. Without the right they can't even download the picture.
  let rights = await Filesystem.checkPermissions()
  if (rights.publicStorage !== 'granted') rights = await Filesystem.requestPermissions()
  if (rights.publicStorage !== 'granted') throw { errMsg: 'saveImage:fail Permission denied' }
  let path = address
  if (!localUri(path)) path = (await receiveFile({ url: address, timeout: 60000 }, () => {})).filePath
  const uri = localUri(path)
  // For an HTTP error the download returns an empty path instead of throwing, so the result is
  // looked at once more.
  if (!uri) throw { errMsg: 'saveImage:fail download' }
  await PhoneTools.saveImage({ uri })
}
