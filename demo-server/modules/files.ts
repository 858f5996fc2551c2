/*
 * Stores uploaded files in memory and serves them together with the seeded files and the built-in
 * pictures. An upload is added to its company's list in `uploads`; `filesOf` puts that list behind
 * the seeded files, and `findFile` searches both. The default export describes files as JSON
 * answers, while `raw` and `outside` write to the response themselves, with `sendBytes` sending
 * the content.
 */
import type { ServerResponse } from 'node:http'
import type * as api from '../../src/utils/upload-tool'
import { sendJson, type RawAnswers } from '../core/server'
import { refuse, type Answers } from '../core/types'
import type { Company } from '../data/company'
import { seededFiles, type StoredFile } from '../data/files'
import { imageHost } from '../pictures/image-host'

/** What the staff uploaded, newest last. It goes with its company. */
const uploads = new WeakMap<Company, StoredFile[]>()

const filesOf = (company: Company) => [...seededFiles, ...(uploads.get(company) ?? [])]
/**
 * Compares as text, so an id sent as a number is found too. On equal ids a seeded file wins, as it
 * comes first.
 */
const findFile = (company: Company, id: unknown) => filesOf(company).find((file) => file.id === String(id))

const types: Record<string, string> = {
  svg: 'image/svg+xml',
  png: 'image/png',
  jpg: 'image/jpeg',
  jpeg: 'image/jpeg',
  webp: 'image/webp',
  gif: 'image/gif',
  pdf: 'application/pdf',
  mp4: 'video/mp4',
  mov: 'video/quicktime',
  webm: 'video/webm',
}
/**
 * Goes by what follows the last dot, in lower case: "Scan.PDF" is a PDF.
 */
const typeOf = (name: string) => types[name.split('.').pop()!.toLowerCase()] ?? 'application/octet-stream'
const isPicture = (name: string) => typeOf(name).startsWith('image/')

const describe = ({ id, name }: StoredFile) => ({
  fileIdStr: id,
  fileName: name,
  originalFileName: name,
  fileType: isPicture(name) ? 'IMAGE' : 'FILE',
})

/** The whole file, or the bytes that a player asks for. */
function sendBytes(response: ServerResponse, type: string, content: string | Buffer, range?: string) {
  // Converted to bytes first, because lengths and ranges count bytes and a character may take
  // several.
  const bytes = Buffer.from(content)
  // Of 1000 bytes, "bytes=0-499" sends 0 to 499, "bytes=900-" sends 900 to 999, and "bytes=-100"
  // sends the last hundred, also 900 to 999.
  const [, first, last] = /^bytes=(\d*)-(\d*)$/.exec(range ?? '') ?? []
  const start = first ? Number(first) : last ? bytes.length - Number(last) : 0
  const end = first && last ? Math.min(Number(last), bytes.length - 1) : bytes.length - 1
  response.writeHead(range ? 206 : 200, {
    'content-type': type,
    'content-length': end - start + 1,
    'accept-ranges': 'bytes',
    ...(range && { 'content-range': `bytes ${start}-${end}/${bytes.length}` }),
  })
  // `end` is inclusive, as in the header, while `subarray` stops before its second argument.
  response.end(bytes.subarray(start, end + 1))
}

/**
 * A single unknown id is refused, but in a list unknown ids are passed over, so the answer may be
 * shorter than the request.
 */
export default {
  '/uploadFile/getFileInfo': ({ id }, { data }) => {
    const file = findFile(data, id)
    if (!file) throw refuse('文件不存在')
    return describe(file)
  },
  '/uploadFile/getFileInfoList': ({ idList }, { data }) =>
    idList.flatMap((id) => findFile(data, id) ?? []).map(describe),
} satisfies Answers<typeof api>

export const raw: RawAnswers = {
  'POST /uploadFile/commonUpload': async ({ request, response, body, world }) => {
    // The content type must be passed on, since it holds the boundary that separates the parts of
    // the form.
    const headers = { 'content-type': request.headers['content-type'] ?? '' }
    const form = await new Response(new Uint8Array(body), { headers }).formData()
    const file = form.get('files')
    if (!(file instanceof File) || !file.size) {
      return sendJson(response, { code: 500, resultMsg: '请选择文件', result: null })
    }
    const bytes = Buffer.from(await file.arrayBuffer())
    // Read after the last `await`: nothing can run between here and `set`, so two uploads at once
    // cannot get the same id. Ids count up from 990001, and the third upload gets 990003.
    const earlier = uploads.get(world.company) ?? []
    const kept = { id: String(990001 + earlier.length), name: file.name, content: () => bytes }
    uploads.set(world.company, [...earlier, kept])
    const result = [{ fileIdStr: kept.id, fileName: kept.name }]
    sendJson(response, { code: 200, message: '操作成功', result })
  },
  'GET /uploadFile/image/*': ({ request, response, url, world }) => {
    // An extension in the address is dropped; the content type comes from the stored name.
    const id = url.pathname.split('/').pop()!.split('.')[0]
    const file = findFile(world.company, id)
    if (!file) return response.writeHead(404).end()
    sendBytes(response, typeOf(file.name), file.content(), request.headers.range)
  },
}

export const outside: RawAnswers = {
  'GET /images/*': ({ response, url }) => {
    const picture = imageHost[url.pathname.replace('/images', '')]
    if (picture) sendBytes(response, types.svg!, picture)
    else response.writeHead(404).end()
  },
}
