import type { ApiResponse } from '@/api/post'
import type { TransportFailure, UploadOptions, UploadTask } from '@/platform/http'
import { uploadCommonFile, type FileRecord, type UploadAnswer } from './upload-tool'

/** A file as the server keeps it. */
export type UploadedFile = FileRecord & { fileName: string; openUrl: string }

export type UploadSuccess = ApiResponse<[UploadedFile]>

/** The server's refusal, or what broke the transfer; `aborted` when the app itself stopped it. */
export type UploadFailure = Partial<UploadAnswer> & Partial<TransportFailure>

export interface Upload extends Promise<UploadSuccess> {
  abort(): void
}

function readAnswer(body: string): UploadAnswer {
  try {
    return (JSON.parse(body) as UploadAnswer | null) ?? {}
  } catch {
    return {}
  }
}

/** Uploads one file. Resolves only when the server has kept it; rejects with an `UploadFailure`. */
export function uploadOne(
  filePath: string,
  onProgress: (percent: number) => void = () => {},
  options: Partial<UploadOptions> = {},
): Upload {
  let task: UploadTask
  const done = new Promise<UploadSuccess>((resolve, reject) => {
    task = uploadCommonFile({
      ...options,
      filePath,
      success({ statusCode, data }) {
        const answer = readAnswer(data)
        const kept = statusCode === 200 && Number(answer.code) === 200 && answer.result?.[0]?.fileIdStr
        if (kept) resolve(answer as UploadSuccess)
        else reject({ errMsg: `uploadFile:fail status ${statusCode}`, ...answer } satisfies UploadFailure)
      },
      fail: reject,
    })
    task.onProgress(onProgress)
  })
  return Object.assign(done, { abort: () => task.abort() })
}
