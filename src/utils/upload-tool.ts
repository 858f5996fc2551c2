import { post, type ApiResponse, type Id } from '@/api/post'
import { uploadFile, type UploadOptions } from '@/platform/http'
import { useUserInfoStore } from '@/stores/modules/user'
import { globalData } from './global-data'

export interface FileRecord {
  fileIdStr: string
  /** In upload answers. */
  fileName?: string | null
  /** In file-information answers. */
  originalFileName?: string | null
  /** Carries the session ticket: never to be logged. */
  openUrl?: string | null
  /** "FILE" for a document; anything else is a picture. */
  fileType?: string | null
}

/** The body of an upload's answer; a refusal may say why in `resultMsg`. */
export type UploadAnswer = Partial<ApiResponse<FileRecord[]>> & { resultMsg?: string }

/** Pictures, videos and downloads are fetched without the request layer's headers, so the link names the session. */
export function appendFileTicket(url: string) {
  const ticket = useUserInfoStore().profile?.ticket ?? ''
  return `${url}${url.includes('?') ? '&' : '?'}ticket=${ticket}&service-code=H5`
}

export function fileOpenUrl({ fileIdStr, fileName }: FileRecord) {
  const extension = fileName?.split('.').pop()?.toLowerCase()
  const file = extension ? `${fileIdStr}.${encodeURIComponent(extension)}` : fileIdStr
  return appendFileTicket(`${globalData.requestUrl}/uploadFile/image/${file}`)
}

function completeAnswer(body: string) {
  try {
    const answer = JSON.parse(body) as UploadAnswer
    const file = answer.result?.[0]
    if (!file || file.openUrl) return body
    file.openUrl = fileOpenUrl(file)
    return JSON.stringify(answer)
  } catch {
    return body
  }
}

/** Starts one upload. `success` gets the server's answer, refusals included: the caller reads its code. */
export function uploadCommonFile(options: Partial<UploadOptions> & { filePath: string }) {
  return uploadFile({
    url: `${globalData.requestUrl}/uploadFile/commonUpload`,
    name: 'files',
    header: { 'service-code': 'H5' },
    ...options,
    success: ({ statusCode, data }) =>
      options.success?.({ statusCode, data: statusCode === 200 ? completeAnswer(data) : data }),
  })
}

export function fillOpenUrls<Result extends FileRecord | FileRecord[]>(answer: ApiResponse<Result>) {
  for (const file of answer.result ? [answer.result].flat() : []) {
    const record = file as FileRecord
    record.openUrl = record.openUrl ? appendFileTicket(record.openUrl) : fileOpenUrl(record)
  }
  return answer
}

export const getFileInfo = post('/uploadFile/getFileInfo')<{ id: Id }, FileRecord>
export const getFileInfoList = post('/uploadFile/getFileInfoList')<{ idList: Id[] }, FileRecord[]>

export const uploadFileGetFileInfo = async (body: { id: Id }) => fillOpenUrls(await getFileInfo(body))
export const uploadFileGetFileInfoList = async (body: { idList: Id[] }) =>
  fillOpenUrls(await getFileInfoList(body))
