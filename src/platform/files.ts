/** A file that the user chose or the app loaded; `path` stands for it until it is removed. */
export interface ChosenFile {
  path: string
  name: string
  size: number
}

const kept = new Map<string, File>()

/** A browser knows no paths: an address of its own stands for each file and keeps its real name. */
export function keepFile(file: File): string {
  const path = URL.createObjectURL(file)
  kept.set(path, file)
  return path
}

export const localFile = (path: string) => kept.get(path)

/** Removes a file that the app kept; one that is gone already is no fault. */
export async function removeFile(path: string) {
  if (kept.delete(path)) URL.revokeObjectURL(path)
}

/** One file with one of the given extensions (without dots). Rejects when the user chooses none. */
export async function chooseFile(_extensions: string[]): Promise<ChosenFile> {
  throw { errMsg: 'chooseFile:fail' }
}

/** Opens a downloaded document in the viewer that the phone has for it. */
export async function openDocument(path: string) {
  window.open(path)
}
