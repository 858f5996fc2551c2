import { askForFiles } from './device/ask-for-files'
import { isNative, webAddress } from './device/native'
import { inPicker } from './device/outside'
import { showToast } from './feedback'

/** A file that the user chose or the app loaded; `path` stands for it until it is removed, also as a picture's address. */
export interface ChosenFile {
  path: string
  name: string
  size: number
}

/** A chooser that gave nothing. */
export interface ChooseFailure {
  errMsg: string
  /** The user closed it. */
  cancelled?: boolean
}

/** What stands behind a path: in a browser the file itself, with its real name; on a phone the place where it lies. */
const kept = new Map<string, File | string>()

export function keepFile(file: File): string {
  const path = URL.createObjectURL(file)
  kept.set(path, file)
  return path
}

/** For a file of the phone. */
export function keepUri(uri: string): string {
  const path = webAddress(uri)
  kept.set(path, uri)
  return path
}

export function localFile(path: string): File | undefined {
  const file = kept.get(path)
  return file instanceof File ? file : undefined
}

export function localUri(path: string): string | undefined {
  const uri = kept.get(path)
  return typeof uri === 'string' ? uri : undefined
}

const phone = () => import('./device/phone-files')

/** Removes a file that the app kept; one that is gone already is no fault. */
export async function removeFile(path: string) {
  const uri = localUri(path)
  if (!kept.delete(path)) return
  if (uri) await (await phone()).deleteFile(uri)
  else URL.revokeObjectURL(path)
}

export const toChosen = (file: File): ChosenFile => ({
  path: keepFile(file),
  name: file.name,
  size: file.size,
})

const extensionOf = (name: string) => name.split('.').pop()!.toLowerCase()

/** One file with one of the given extensions (without dots). Rejects with a `ChooseFailure`. */
export async function chooseFile(extensions: string[]): Promise<ChosenFile> {
  const wanted = extensions.map((extension) => extension.toLowerCase())
  const file = await inPicker(() =>
    isNative
      ? phone().then((files) => files.pickDocument(wanted))
      : askForFiles({ accept: wanted.map((extension) => `.${extension}`).join() }).then(([one]) =>
          toChosen(one!),
        ),
  )
  // Pickers let the user show every file, whatever was asked for.
  if (wanted.length && !wanted.includes(extensionOf(file.name))) {
    void removeFile(file.path)
    void showToast(`请选择${wanted.join('、')}格式的文件`)
    throw { errMsg: 'chooseFile:fail extension' } satisfies ChooseFailure
  }
  return file
}

/** Saves a file under its name, as a browser does. */
export function saveInBrowser(address: string, name: string) {
  const link = document.createElement('a')
  link.href = address
  link.download = name
  link.click()
}

/** What runs no scripts. Any other file would be a page of the app's own origin, which can read the session. */
const harmless = /^(application\/pdf|text\/plain|image\/(png|jpeg|gif|webp|bmp))(;|$)/

/** Opens a downloaded document in the viewer that the phone has for it. Rejects when it has none. */
export async function openDocument(path: string) {
  const uri = localUri(path)
  if (uri) return (await phone()).openDocument(uri)
  const file = localFile(path)
  if (!file) throw { errMsg: 'openDocument:fail no such file' }
  const shown = harmless.test(file.type) && window.open(path)
  if (!shown) saveInBrowser(path, file.name)
}
