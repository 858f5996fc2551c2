import { CapacitorHttp } from '@capacitor/core'
import { FileTransfer, type FileTransferError, type ProgressStatus } from '@capacitor/file-transfer'
import { systemInfo } from '../device'
import { keepUri, localUri } from '../files'
import type { TransportFailure } from '../http'
import { explainRefusal, mimeTypes, newPlace, sizeOf } from './phone-files'
import { nameOfAddress, percentOf, type FileDownload, type FileUpload } from './transfer'

type Report = (percent: number) => void
type Hear = (status: ProgressStatus) => void

const last = { upload: Promise.resolve(), download: Promise.resolve() }

/** One upload and one download at a time: progress reports don't say which file they belong to. */
async function inTurn<T>(type: ProgressStatus['type'], hear: Hear, transfer: () => Promise<T>): Promise<T> {
  const before = last[type]
  let done!: () => void
  last[type] = new Promise((resolve) => (done = resolve))
  await before
  const heard = FileTransfer.addListener('progress', (status) => {
    if (status.type === type && status.lengthComputable) hear(status)
  })
  try {
    return await transfer()
  } finally {
    void heard.then((listener) => listener.remove())
    done()
  }
}

/** Android's side reads a place as an address: it refuses a blank or a bracket, and takes "+" for a blank. */
const addressOf = (uri: string) =>
  systemInfo().platform === 'android' ? uri.replace(/[\s"#%+<>?[\\\]^`{|}]/g, encodeURIComponent) : uri

/** The plugin rejects every status beyond 299; to the app that is an answer like another. */
function answerOf(error: unknown, kind: string) {
  const { data } = error as { data?: FileTransferError }
  if (data?.httpStatus) return { statusCode: data.httpStatus, data: data.body ?? '' }
  explainRefusal(error)
  throw { errMsg: `${kind}:fail ${data?.message ?? error}` } satisfies TransportFailure
}

/** The files on their way to the server. The plugin can't stop one: what is given up runs on unheard. */
const onTheirWay = new Set<{ size: number }>()

export function sendFile(upload: FileUpload, report: Report) {
  const { url, headers, timeout, filePath, name, formData, signal } = upload
  const file = { size: 0 }
  let wait = () => {}

  function hear({ bytes, contentLength }: ProgressStatus) {
    const distance = ({ size }: typeof file) => Math.abs(size - contentLength)
    // A file that was given up still reports: only the length tells which one it is.
    if ([...onTheirWay].some((other) => distance(other) < distance(file))) return
    wait()
    report(percentOf(bytes, contentLength))
  }

  /** Rejects when the user stops the upload, or when nothing moves any more. */
  const givenUp = () =>
    new Promise<never>((_, reject) => {
      signal.addEventListener('abort', () => reject('abort'))
      // An iPhone reports nothing on the way: a slow upload would look like one that stalls.
      if (systemInfo().platform === 'ios') return
      let timer: ReturnType<typeof setTimeout>
      wait = () => {
        clearTimeout(timer)
        timer = setTimeout(() => reject('timeout'), timeout)
      }
      wait()
    })

  return inTurn('upload', hear, async () => {
    const path = localUri(filePath)
    if (!path) throw { errMsg: 'uploadFile:fail no such file' } satisfies TransportFailure
    const options = { url, fileKey: name, headers, params: formData, progress: true }
    try {
      file.size = await sizeOf(path)
      // One that was stopped while it waited need not begin.
      if (signal.aborted) return { statusCode: 0, data: '' }
      const sent = FileTransfer.uploadFile({
        ...options,
        path: addressOf(path),
        connectTimeout: timeout,
        readTimeout: timeout,
      })
      const forget = () => void onTheirWay.delete(file)
      onTheirWay.add(file)
      sent.then(forget, forget)
      const answer = await Promise.race([sent, givenUp()])
      return { statusCode: Number(answer.responseCode), data: answer.response ?? '' }
    } catch (error) {
      return answerOf(error, 'uploadFile')
    }
  })
}

/** A phone opens a document by its extension. Where the link has none, the server tells what it would send. */
async function fileName(url: string, timeout: number) {
  const name = nameOfAddress(url)
  if (mimeTypes[name.split('.').pop()!.toLowerCase()]) return name
  const request = { url, method: 'HEAD', connectTimeout: timeout, readTimeout: timeout }
  const answer = await CapacitorHttp.request(request).catch(() => undefined)
  const headers = Object.entries(answer?.headers ?? {})
  const type = headers.find(([header]) => /^content-type$/i.test(header))?.[1].split(';')[0]
  const extension = Object.keys(mimeTypes).find((one) => mimeTypes[one] === type)
  return extension ? `${name}.${extension}` : name
}

export function receiveFile({ url, timeout }: FileDownload, report: Report) {
  const hear: Hear = ({ bytes, contentLength }) => report(percentOf(bytes, contentLength))
  return inTurn('download', hear, async () => {
    // An older iPhone takes no address with Chinese letters or blanks.
    const address = new URL(url).href
    const path = await newPlace(await fileName(address, timeout))
    try {
      const options = { url: address, path: addressOf(path), progress: true }
      await FileTransfer.downloadFile({ ...options, connectTimeout: timeout, readTimeout: timeout })
      return { statusCode: 200, filePath: keepUri(path) }
    } catch (error) {
      return { statusCode: answerOf(error, 'downloadFile').statusCode, filePath: '' }
    }
  })
}
