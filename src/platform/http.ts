import { receiveFile, sendFile } from './device/transfer'
import { isNative } from './device/native'

export type TransferKind = 'request' | 'uploadFile'
type Header = Record<string, string | number | boolean>

/** What interceptors may change in place before a transfer is sent. */
export interface Transfer {
  url: string
  method: string
  header: Header
  timeout: number
  /** The very text that will be sent; absent without data and for uploads. */
  readonly body?: string
}

export interface RequestOptions {
  url: string
  method?: string
  data?: unknown
  header?: Header
  timeout?: number
}

/** `data` is the parsed body, or its text when that is not JSON. */
export interface HttpAnswer {
  statusCode: number
  data: unknown
}

/** The transfer did not come to an answer. */
export interface TransportFailure {
  errMsg: string
  aborted?: boolean
}

const interceptors: { kind: TransferKind; change: (transfer: Transfer) => void }[] = []

/** Called for every transfer of its kind that takes the intercepted road. */
export function addInterceptor(kind: TransferKind, change: (transfer: Transfer) => void) {
  interceptors.push({ kind, change })
}

const plain = (options: RequestOptions): Transfer => ({
  url: options.url,
  method: options.method ?? 'GET',
  header: { ...options.header },
  timeout: options.timeout ?? 60000,
  body: options.data === undefined ? undefined : JSON.stringify(options.data),
})

function intercepted(kind: TransferKind, options: RequestOptions) {
  const transfer = plain(options)
  for (const interceptor of interceptors) if (interceptor.kind === kind) interceptor.change(transfer)
  return transfer
}

/** A phone's model name may hold any character; a header may not. Names are the same in capitals: the last one counts. */
const headerTexts = (header: Header) =>
  Object.fromEntries(
    Object.entries(header).map(([name, value]) => [
      name.toLowerCase(),
      String(value).replace(/[^\x20-\x7e]/g, '?'),
    ]),
  )

function parse(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return text
  }
}

async function browserRequest(
  { url, method, body }: Transfer,
  headers: Record<string, string>,
  signal: AbortSignal,
) {
  const answer = await fetch(url, { method, headers, body, signal })
  return { statusCode: answer.status, data: await answer.text() }
}

async function send(transfer: Transfer): Promise<HttpAnswer> {
  const headers = headerTexts(transfer.header)
  if (transfer.body !== undefined) headers['content-type'] ??= 'application/json;charset=UTF-8'
  const road = isNative ? (await import('./device/phone-http')).phoneRequest : browserRequest
  const stop = new AbortController()
  let timer: ReturnType<typeof setTimeout>
  const expired = new Promise<never>((_, reject) => {
    timer = setTimeout(() => {
      reject('timeout')
      stop.abort()
    }, transfer.timeout)
  })
  try {
    const { statusCode, data } = await Promise.race([road(transfer, headers, stop.signal), expired])
    return { statusCode, data: typeof data === 'string' ? parse(data) : data }
  } catch (error) {
    throw { errMsg: `request:fail ${error}` } satisfies TransportFailure
  } finally {
    clearTimeout(timer!)
  }
}

export const request = (options: RequestOptions) => send(intercepted('request', options))

/** The road without interceptors: requests to others than the app's own server. */
export const plainRequest = (options: RequestOptions) => send(plain(options))

export interface UploadOptions {
  url: string
  /** As a chooser of the platform gave it. */
  filePath: string
  /** Field name of the file in the form. */
  name: string
  header?: Header
  formData?: Record<string, string>
  /** How long nothing may move: a large file takes as long as it takes. */
  timeout?: number
  /** Sends without the interceptors. */
  plain?: boolean
  /** Any HTTP status counts; `data` is the body's text. */
  success?: (answer: { statusCode: number; data: string }) => void
  fail?: (failure: TransportFailure) => void
  /** After either, once. */
  complete?: () => void
}

export interface UploadTask {
  /** Whole percent, 0 to 100. The result stops the reports. */
  onProgress(listener: (percent: number) => void): () => void
  abort(): void
}

export function uploadFile(options: UploadOptions): UploadTask {
  const { url, header, timeout } = options.plain ? plain(options) : intercepted('uploadFile', options)
  const listeners = new Set<(percent: number) => void>()
  const stop = new AbortController()
  const aborted = new Promise<never>((_, reject) => {
    stop.signal.onabort = () => reject({ errMsg: 'uploadFile:fail abort', aborted: true })
  })
  const { filePath, name, formData = {} } = options
  const answer = sendFile(
    { url, headers: headerTexts(header), timeout, filePath, name, formData, signal: stop.signal },
    (percent) => {
      if (!stop.signal.aborted) for (const listener of listeners) listener(percent)
    },
  )
  void Promise.race([answer, aborted])
    .then(options.success, options.fail ?? (() => {}))
    .finally(() => options.complete?.())
  return {
    onProgress(listener) {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
    abort: () => stop.abort(),
  }
}

export interface DownloadOptions {
  url: string
  /** How long nothing may move. */
  timeout?: number
  /** Whole percent, 0 to 100. */
  onProgress?: (percent: number) => void
}

/** Takes no interceptors: links to files name the session themselves. `filePath` is empty unless the status is 200. */
export const downloadFile = ({ url, timeout = 60000, onProgress = () => {} }: DownloadOptions) =>
  receiveFile({ url, timeout }, onProgress)
