import { afterEach, beforeAll, expect, test, vi } from 'vitest'
import type { UploadOptions } from '../http'

/** The plugins of a phone, as far as these tests need them. */
const plugins = vi.hoisted(() => {
  const kept = new Map<string, string>()
  return {
    kept,
    http: vi.fn(),
    upload: vi.fn(),
    network: vi.fn(),
    progress: new Set<(status: object) => void>(),
  }
})

vi.mock('@capacitor/core', () => ({
  CapacitorHttp: { request: plugins.http },
  registerPlugin: () => ({}),
}))
vi.mock('@capacitor/preferences', () => ({
  Preferences: {
    keys: async () => ({ keys: [...plugins.kept.keys()] }),
    get: async ({ key }: { key: string }) => ({ value: plugins.kept.get(key) ?? null }),
    set: async ({ key, value }: { key: string; value: string }) => void plugins.kept.set(key, value),
    remove: async ({ key }: { key: string }) => void plugins.kept.delete(key),
  },
}))
vi.mock('@capacitor/network', () => ({ Network: { getStatus: plugins.network } }))
vi.mock('@capacitor/filesystem', () => ({ Directory: {}, Filesystem: {} }))
vi.mock('@capawesome/capacitor-file-picker', () => ({ FilePicker: {} }))
vi.mock('@capacitor/file-transfer', () => ({
  FileTransfer: {
    uploadFile: plugins.upload,
    addListener: async (_: string, listener: (status: object) => void) => {
      plugins.progress.add(listener)
      return { remove: () => plugins.progress.delete(listener) }
    },
  },
}))

beforeAll(() => {
  vi.stubGlobal('Capacitor', {
    isNativePlatform: () => true,
    convertFileSrc: (uri: string) => uri.replace('file://', 'https://localhost/_file'),
  })
})
afterEach(() => void vi.resetModules())

test('values outlive the app', async () => {
  const before = await import('../storage')
  before.setStorage('env_v', 'test02')
  before.setStorage('day_tip', 3)
  before.removeStorage('day_tip')
  expect(before.getStorage('env_v')).toBe('test02')
  await vi.waitFor(() => expect([...plugins.kept]).toEqual([['env_v', '"test02"']]))

  vi.resetModules()
  const after = await import('../storage')
  expect(after.getStorage('env_v')).toBeUndefined()
  await after.loadStorage()
  expect(after.getStorage('env_v')).toBe('test02')
})

test('a request leaves with the very text that was signed', async () => {
  const { addInterceptor, request } = await import('../http')
  let signed: string | undefined
  addInterceptor('request', (transfer) => (signed = transfer.body))
  plugins.http.mockResolvedValueOnce({ status: 200, data: { code: 200 } })
  const data = { name: '张', fee: 1.0 }
  const answer = await request({
    url: 'https://server/V5/x',
    method: 'POST',
    data,
    header: { model: '华为' },
  })
  expect(answer).toEqual({ statusCode: 200, data: { code: 200 } })
  const [sent] = plugins.http.mock.lastCall!
  expect(sent.data).toBe('{"name":"张","fee":1}')
  expect(sent.data).toBe(signed)
  expect(sent.headers).toEqual({ model: '??', 'content-type': 'application/json;charset=UTF-8' })
})

/** An upload of a file of the phone; the plugin answers when the test says so. */
async function startUpload(options: Partial<UploadOptions> = {}) {
  const { uploadFile } = await import('../http')
  const { keepUri } = await import('../files')
  const log: unknown[] = []
  const task = uploadFile({
    url: 'https://server/upload',
    name: 'files',
    filePath: keepUri('file:///cache/a.mp4'),
    success: (answer) => log.push(answer),
    fail: (failure) => log.push(failure),
    complete: () => log.push('complete'),
    ...options,
  })
  task.onProgress((percent) => log.push(percent))
  return { task, log }
}

test('an HTTP error of the upload plugin is an answer, a lost connection is a failure', async () => {
  plugins.upload.mockRejectedValueOnce({ data: { httpStatus: 500, body: 'busy' } })
  const refused = await startUpload()
  await vi.waitFor(() => expect(refused.log).toEqual([{ statusCode: 500, data: 'busy' }, 'complete']))
  plugins.upload.mockRejectedValueOnce({ data: { message: 'no route' } })
  const lost = await startUpload()
  await vi.waitFor(() => expect(lost.log).toEqual([{ errMsg: 'uploadFile:fail no route' }, 'complete']))
})

test('uploads go one at a time, and a stopped one is heard no more', async () => {
  let finish = (_answer: object) => {}
  plugins.upload.mockReset().mockImplementation(() => new Promise((resolve) => (finish = resolve)))
  const report = (bytes: number) => {
    for (const listener of plugins.progress) {
      listener({ type: 'upload', bytes, contentLength: 200, lengthComputable: true })
    }
  }
  const stopped = await startUpload()
  const next = await startUpload()
  await vi.waitFor(() => expect(plugins.upload).toHaveBeenCalledTimes(1))
  report(100)
  stopped.task.abort()
  report(150)
  await vi.waitFor(() => expect(stopped.log).toHaveLength(3))
  expect(stopped.log).toEqual([50, { errMsg: 'uploadFile:fail abort', aborted: true }, 'complete'])

  finish({ responseCode: '200', response: 'late' })
  await vi.waitFor(() => expect(plugins.upload).toHaveBeenCalledTimes(2))
  finish({ responseCode: '200', response: 'done' })
  await vi.waitFor(() => expect(next.log).toEqual([{ statusCode: 200, data: 'done' }, 'complete']))
  expect(stopped.log).toHaveLength(3)
})

test('only a phone without any network is offline, and it is asked each time', async () => {
  const { checkOnline } = await import('./network')
  plugins.network.mockResolvedValueOnce({ connected: false, connectionType: 'none' })
  expect(await checkOnline()).toBe(false)
  plugins.network.mockResolvedValueOnce({ connected: false, connectionType: 'wifi' })
  expect(await checkOnline()).toBe(true)
})
