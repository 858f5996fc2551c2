import { localFile, keepFile } from './files'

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

function prepare(kind: TransferKind, options: RequestOptions): Transfer {
  const transfer: Transfer = {
    url: options.url,
    method: options.method ?? 'GET',
    header: { ...options.header },
    timeout: options.timeout ?? 60000,
    body: options.data === undefined ? undefined : JSON.stringify(options.data),
  }
  for (const interceptor of interceptors) if (interceptor.kind === kind) interceptor.change(transfer)
  return transfer
}

const headerTexts = (header: Header) =>
  Object.fromEntries(
    // A phone's model name may hold any character; a header may not.
    Object.entries(header).map(([name, value]) => [name, String(value).replace(/[^\x20-\xff]/g, '?')]),
  )

async function send(transfer: Transfer): Promise<HttpAnswer> {
  const stop = new AbortController()
  const timer = setTimeout(() => stop.abort(), transfer.timeout)
  try {
    const answer = await fetch(transfer.url, {
      method: transfer.method,
      headers: headerTexts(transfer.header),
      body: transfer.body,
      signal: stop.signal,
    })
    const text = await answer.text()
    return { statusCode: answer.status, data: parse(text) }
  } catch (error) {
    throw {
      errMsg: stop.signal.aborted ? 'request:fail timeout' : `request:fail ${error}`,
    } as TransportFailure
  } finally {
    clearTimeout(timer)
  }
}

function parse(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return text
  }
}

export const request = (options: RequestOptions) => send(prepare('request', options))

/** The road without interceptors: requests to others than the app's own server. */
export const plainRequest = (options: RequestOptions) =>
  send({
    url: options.url,
    method: options.method ?? 'GET',
    header: { ...options.header },
    timeout: options.timeout ?? 60000,
    body: options.data === undefined ? undefined : JSON.stringify(options.data),
  })

export interface UploadOptions {
  url: string
  /** As a chooser of the platform gave it. */
  filePath: string
  /** Field name of the file in the form. */
  name: string
  header?: Header
  formData?: Record<string, string>
  timeout?: number
  /** Sends without the interceptors. */
  plain?: boolean
  /** Any HTTP status counts; `data` is the body's text. */
  success?: (answer: { statusCode: number; data: string }) => void
  fail?: (failure: TransportFailure) => void
  complete?: () => void
}

export interface UploadTask {
  /** Whole percent, 0 to 100. The result stops the reports. */
  onProgress(listener: (percent: number) => void): () => void
  abort(): void
}

export function uploadFile(options: UploadOptions): UploadTask {
  const transfer = options.plain
    ? { url: options.url, header: { ...options.header }, timeout: options.timeout ?? 60000 }
    : prepare('uploadFile', { ...options, method: 'POST' })
  const listeners = new Set<(percent: number) => void>()
  const call = new XMLHttpRequest()
  const end = (finish: () => void) => {
    finish()
    options.complete?.()
  }
  call.open('POST', transfer.url)
  call.timeout = transfer.timeout
  for (const [name, value] of Object.entries(headerTexts(transfer.header))) call.setRequestHeader(name, value)
  call.upload.onprogress = ({ loaded, total }) => {
    for (const listener of listeners) listener(Math.round((loaded / total) * 100))
  }
  call.onload = () => end(() => options.success?.({ statusCode: call.status, data: call.responseText }))
  call.onerror = () => end(() => options.fail?.({ errMsg: 'uploadFile:fail' }))
  call.ontimeout = () => end(() => options.fail?.({ errMsg: 'uploadFile:fail timeout' }))
  call.onabort = () => end(() => options.fail?.({ errMsg: 'uploadFile:fail abort', aborted: true }))
  const file = localFile(options.filePath)
  if (!file) {
    queueMicrotask(() => end(() => options.fail?.({ errMsg: 'uploadFile:fail no such file' })))
  } else {
    const form = new FormData()
    for (const [name, value] of Object.entries(options.formData ?? {})) form.append(name, value)
    form.append(options.name, file, file.name)
    call.send(form)
  }
  return {
    onProgress(listener) {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
    abort: () => call.abort(),
  }
}

export interface DownloadOptions {
  url: string
  timeout?: number
  /** Whole percent, 0 to 100. */
  onProgress?: (percent: number) => void
}

export function downloadFile(options: DownloadOptions): Promise<{ statusCode: number; filePath: string }> {
  return new Promise((resolve, reject) => {
    const call = new XMLHttpRequest()
    call.open('GET', options.url)
    call.responseType = 'blob'
    call.timeout = options.timeout ?? 60000
    call.onprogress = ({ loaded, total }) => {
      if (total) options.onProgress?.(Math.round((loaded / total) * 100))
    }
    call.onload = () => {
      const name = decodeURIComponent(new URL(options.url, location.href).pathname.split('/').pop() || 'file')
      const file = new File([call.response as Blob], name, { type: (call.response as Blob).type })
      resolve({ statusCode: call.status, filePath: keepFile(file) })
    }
    call.onerror = call.ontimeout = () => reject({ errMsg: 'downloadFile:fail' } as TransportFailure)
    call.send()
  })
}
