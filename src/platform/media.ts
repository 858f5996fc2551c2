import type { ChosenFile } from './files'

export interface ImageChoice {
  count?: number
  sizeType?: 'original' | 'compressed'
  sources?: ('album' | 'camera')[]
}

/** Photos taken or picked. Rejects when the user chooses none. */
export async function chooseImages(_choice: ImageChoice = {}): Promise<ChosenFile[]> {
  throw { errMsg: 'chooseImage:fail' }
}

/** Shows pictures over the whole screen, the given one first. */
export function previewImages(_addresses: string[], _current = 0) {}

/** A video of the album, as it is. Rejects when the user chooses none. */
export async function chooseVideo(): Promise<ChosenFile> {
  throw { errMsg: 'chooseVideo:fail' }
}

/** A smaller copy, or the same file where the platform can't make one. */
export async function compressVideo(path: string, size: number): Promise<{ path: string; size: number }> {
  return { path, size }
}

export async function saveImage(_address: string) {}
