import { FileTransfer, type FileTransferError, type ProgressStatus } from '@capacitor/file-transfer'
import { keepUri, localUri } from '../files'
import type { TransportFailure } from '../http'
import { newPlace } from './phone-files'
import { nameOfAddress, percentOf, type FileDownload, type FileUpload } from './transfer'

type Report = (percent: number) => void

const last = { upload: Promise.resolve(), download: Promise.resolve() }

/** One upload and one download at a time: progress reports don't say which file they belong to. */
async function inTurn<T>(
  type: ProgressStatus['type'],
  report: Report,
  transfer: () => Promise<T>,
): Promise<T> {
  const before = last[type]
  let done!: () => void
  last[type] = new Promise((resolve) => (done = resolve))
  await before
  const heard = FileTransfer.addListener('progress', (status) => {
    const known = status.type === type && status.lengthComputable
    if (known) report(percentOf(status.bytes, status.contentLength))
  })
  try {
    return await transfer()
  } finally {
    void heard.then((listener) => listener.remove())
    done()
  }
}

/** The plugin rejects every status beyond 299; to the app that is an answer like another. */
function answerOf(error: unknown, kind: string) {
  const { data } = error as { data?: FileTransferError }
  if (data?.httpStatus) return { statusCode: data.httpStatus, data: data.body ?? '' }
  throw { errMsg: `${kind}:fail ${data?.message ?? error}` } satisfies TransportFailure
}

export function sendFile(upload: FileUpload, report: Report) {
  const { url, headers, timeout, filePath, name, formData, signal } = upload
  return inTurn('upload', report, async () => {
    // The plugin can't stop an upload that runs; one that still waits need not begin.
    if (signal.aborted) return { statusCode: 0, data: '' }
    const path = localUri(filePath)
    if (!path) throw { errMsg: 'uploadFile:fail no such file' } satisfies TransportFailure
    const options = { url, path, fileKey: name, headers, params: formData, progress: true }
    try {
      const answer = await FileTransfer.uploadFile({
        ...options,
        connectTimeout: timeout,
        readTimeout: timeout,
      })
      return { statusCode: Number(answer.responseCode), data: answer.response ?? '' }
    } catch (error) {
      return answerOf(error, 'uploadFile')
    }
  })
}

export function receiveFile({ url, timeout }: FileDownload, report: Report) {
  return inTurn('download', report, async () => {
    const path = await newPlace(nameOfAddress(url))
    try {
      const options = { url, path, progress: true }
      await FileTransfer.downloadFile({ ...options, connectTimeout: timeout, readTimeout: timeout })
      return { statusCode: 200, filePath: keepUri(path) }
    } catch (error) {
      return { statusCode: answerOf(error, 'downloadFile').statusCode, filePath: '' }
    }
  })
}
