import { Directory, Filesystem } from '@capacitor/filesystem'
import { FilePicker, type PickedFile, type PickFilesResult } from '@capawesome/capacitor-file-picker'
import { systemInfo } from '../device'
import { showToast } from '../feedback'
import { keepUri, type ChosenFile, type ChooseFailure } from '../files'
import type { VideoInfo } from '../media'
import { offerSettings } from '../permissions'
import { PhoneTools } from './phone-tools'

export const mimeTypes: Record<string, string> = {
  pdf: 'application/pdf',
  doc: 'application/msword',
  docx: 'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
  xls: 'application/vnd.ms-excel',
  xlsx: 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
  jpg: 'image/jpeg',
  jpeg: 'image/jpeg',
  png: 'image/png',
}

/**
 * Android's plugins read a file's address each in its own way: "合同.pdf" written with escapes is not found by all of
 * them. An iPhone takes no address without escapes.
 */
export const readableUri = (uri: string) =>
  systemInfo().platform === 'android' ? decodeURIComponent(uri) : uri

let places = 0

/** Each file gets a folder of its own in the phone's cache, and so keeps its name. */
export async function newPlace(name: string) {
  const folder = `files/${Date.now()}-${++places}`
  await Filesystem.mkdir({ path: folder, directory: Directory.Cache, recursive: true })
  const { uri } = await Filesystem.getUri({
    path: `${folder}/${name.replace(/[\\/%?#]/g, '_')}`,
    directory: Directory.Cache,
  })
  return readableUri(uri)
}

/**
 * Android's camera leaves its photos in the app's part of the shared storage. By their whole path, Android 11 and 12
 * would first ask the user for the right to read all of it.
 */
function placeOf(uri: string) {
  const photo = /^file:\/\/\/storage\/.+\/files\/(Pictures\/[^/]+)$/.exec(uri)?.[1]
  return photo ? { path: photo, directory: Directory.External } : { path: uri }
}

export const sizeOf = async (uri: string) => (await Filesystem.stat(placeOf(uri))).size

export const deleteFile = (uri: string) => Filesystem.deleteFile(placeOf(uri)).catch(() => {})

export const openDocument = (uri: string) => PhoneTools.openDocument({ uri })

const messageOf = (error: unknown) => String((error as Error | undefined)?.message ?? error)

/** Leads to the settings if a plugin failed because the user refuses what it needs; tells whether that was why. */
export function explainRefusal(error: unknown) {
  const refused = /user denied/i.test(messageOf(error))
  if (refused) void offerSettings()
  return refused
}

/** What the plugins say of a chooser that gave nothing. The user is told, unless they closed it themselves. */
export function chooseFailure(error: unknown): ChooseFailure {
  const message = messageOf(error)
  const cancelled = /cancel/i.test(message)
  if (!cancelled && !explainRefusal(error)) void showToast('获取文件失败，请重试')
  return { errMsg: `choose:fail ${message}`, cancelled }
}

/** What the picker told of a video. */
const videos = new Map<string, VideoInfo>()

export async function videoInfo(path: string): Promise<VideoInfo> {
  const info = videos.get(path)
  if (!info) throw { errMsg: 'getVideoInfo:fail' }
  return info
}

/** A copy of the picked file: the app may remove it without touching the user's own. */
async function keepCopy({
  path: from,
  name,
  size,
  duration,
  width,
  height,
}: PickedFile): Promise<ChosenFile> {
  const uri = await newPlace(name)
  await FilePicker.copyFile({ from: from!, to: uri })
  const path = keepUri(uri)
  // Android counts whole seconds.
  if (duration !== undefined && width && height) videos.set(path, { duration, width, height })
  return { path, name, size }
}

async function pickOne(choice: Promise<PickFilesResult>) {
  try {
    const { files } = await choice
    if (!files[0]) throw new Error('cancelled')
    return await keepCopy(files[0])
  } catch (error) {
    throw chooseFailure(error)
  }
}

export function pickDocument(extensions: string[]) {
  const types = extensions.map((extension) => mimeTypes[extension])
  return pickOne(FilePicker.pickFiles({ limit: 1, types: types.every(Boolean) ? (types as string[]) : [] }))
}

/** As it was recorded: an iPhone would take minutes to convert it, and `compressVideo` does that anyway. */
export const pickVideo = () => pickOne(FilePicker.pickVideos({ limit: 1, skipTranscoding: true }))
