/*
 * Sends a file to a server or fetches one from it, with progress in whole percent. On a phone both
 * calls pass their arguments on to a module loaded on demand; in a browser both run an
 * XMLHttpRequest through one helper that turns its events into a promise. That promise rejects on
 * a time-out or a broken connection, while an HTTP error status still resolves, so callers have to
 * look at statusCode.
 */
import { keepFile, localFile } from '../files'
import type { TransportFailure } from '../http'
import { isNative } from './native'

export interface FileUpload {
  url: string
  headers: Record<string, string>
  timeout: number
  filePath: string
  /** Field name of the file in the form. */
  name: string
  formData: Record<string, string>
  signal: AbortSignal
}

export interface FileDownload {
  url: string
  timeout: number
}

type Report = (percent: number) => void

const phone = () => import('./phone-transfer')

/** Whole percent; 100 only when all of it has gone. */
export const percentOf = (done: number, total: number) => Math.floor((done / total) * 100)

/** Resolves when the server has answered. The time-out starts anew whenever something moves. */
function finished(call: XMLHttpRequest, kind: string, timeout: number, report: Report) {
  return new Promise<void>((resolve, reject) => {
    const fail = (why: string) => reject({ errMsg: `${kind}:fail ${why}` } satisfies TransportFailure)
    let timer: ReturnType<typeof setTimeout>
    const wait = () => {
      clearTimeout(timer)
      timer = setTimeout(() => {
        fail('timeout')
        call.abort()
      }, timeout)
    }
    const onMove = ({ loaded, total }: ProgressEvent) => {
      wait()
      // The total is 0 when the length is unknown, and dividing by it would give no usable
      // percentage.
      if (total) report(percentOf(loaded, total))
    }
    // Progress on the call itself is that of the answer; the bytes sent are told on its upload
    // object.
    if (kind === 'uploadFile') call.upload.onprogress = onMove
    else call.onprogress = onMove
    call.onload = () => resolve()
    call.onerror = () => fail('network')
    call.onloadend = () => clearTimeout(timer)
    wait()
  })
}

export async function sendFile(upload: FileUpload, report: Report) {
  if (isNative) return (await phone()).sendFile(upload, report)
  const file = localFile(upload.filePath)
  if (!file) throw { errMsg: 'uploadFile:fail no such file' } satisfies TransportFailure
  const form = new FormData()
  for (const [name, value] of Object.entries(upload.formData)) form.append(name, value)
  form.append(upload.name, file, file.name)
  const call = new XMLHttpRequest()
  call.open('POST', upload.url)
  for (const [name, value] of Object.entries(upload.headers)) call.setRequestHeader(name, value)
  // The handlers go on before send(), since the browser decides then whether it reports upload
  // progress.
  const answered = finished(call, 'uploadFile', upload.timeout, report)
  upload.signal.addEventListener('abort', () => call.abort())
  call.send(form)
  await answered
  return { statusCode: call.status, data: call.responseText }
}

/** The signature of a package lies beside it, under its name with ".sig" added: "app.zip.sig?v=2". */
export const signatureAddress = (url: string) => url.replace(/(?=[?#]|$)/, '.sig')

/** The name that a file's address ends in. */
export function nameOfAddress(url: string) {
  // Scheme and host go first, so that a bare host yields "file" and not its own name.
  // "/a/b%2Fc.pdf?v=2" gives "b%2Fc.pdf", which becomes "b_c.pdf" once decoded.
  const name = /([^/?#]+)(?:[?#].*)?$/.exec(url.replace(/^\w+:\/\/[^/]+/, ''))?.[1] ?? 'file'
  try {
    return decodeURIComponent(name).replace(/[\\/:*?"<>|]/g, '_')
  } catch {
    // A stray percent sign, as in "100%.pdf", makes the decoding throw; the name then stays as it
    // was.
    return name
  }
}

export async function receiveFile(download: FileDownload, report: Report) {
  if (isNative) return (await phone()).receiveFile(download, report)
  const call = new XMLHttpRequest()
  call.open('GET', download.url)
  call.responseType = 'blob'
  const answered = finished(call, 'downloadFile', download.timeout, report)
  call.send()
  await answered
  const content = call.response as Blob
  const file = new File([content], nameOfAddress(download.url), { type: content.type })
  return { statusCode: call.status, filePath: call.status === 200 ? keepFile(file) : '' }
}
