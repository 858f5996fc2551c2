import type { ChosenFile } from '@/platform/files'

/** A photo of the field: chosen on the phone, or stored on the server. */
export interface UploadItem {
  key: number
  /** The picture shown, and of a chosen photo the file to upload. */
  url: string
  /** Of a stored photo: its picture, while that waits its turn. */
  'data-url'?: string | null
  /** "" until it is uploaded, null after a failure. */
  fileIdStr: string | null
  /** 100: the server has it. */
  progress: number
  error: boolean
  file?: ChosenFile
  waitFetching?: boolean
  /** Of a stored photo: the server did not say where its picture is. Its id stays. */
  unavailable?: boolean
  /** An upload of it was started. */
  new?: boolean
}

let lastKey = 0

export const chosenItem = (file: ChosenFile): UploadItem => ({
  key: ++lastKey,
  url: file.path,
  fileIdStr: '',
  progress: 0,
  error: false,
  file,
})

export const storedItem = (fileIdStr: string): UploadItem => ({
  key: ++lastKey,
  url: './static/images/img-loading.png',
  fileIdStr,
  progress: 100,
  error: false,
  waitFetching: true,
})
