/*
 * Runs the app's platform modules against plugins that live in memory, from storage, requests and
 * transfers to choosers, web builds and the network. Each test imports what it needs itself, after
 * the globals are set, because the modules read the bridge and keep their state as they load.
 * Transfers write percentages and callbacks into one log, which shows their order too. Waiting
 * times run on fake timers that are put back when the test ends.
 */
import { afterEach, beforeAll, expect, onTestFinished, test, vi } from 'vitest'
import type { TransportFailure, UploadOptions } from '../http'

/** The plugins of a phone, as far as these tests need them. */
const plugins = vi.hoisted(() => {
  // Lives outside the modules under test and so survives their reset, as a phone's storage
  // survives the end of the app.
  const kept = new Map<string, string>()
  return {
    kept,
    http: vi.fn(),
    upload: vi.fn(),
    download: vi.fn(),
    size: vi.fn(async (): Promise<object> => ({ size: 200 })),
    network: vi.fn(),
    build: vi.fn(),
    progress: new Set<(status: object) => void>(),
  }
})

vi.mock('@capacitor/core', () => ({
  CapacitorHttp: { request: plugins.http },
  // Called as soon as phone-tools loads. No test here uses a native tool, so an empty object will
  // do.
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
vi.mock('@capawesome/capacitor-live-update', () => ({
  LiveUpdate: { addListener: async () => ({ remove() {} }), downloadBundle: plugins.build },
}))
vi.mock('@capacitor/network', () => ({ Network: { getStatus: plugins.network } }))
vi.mock('@capacitor/filesystem', () => ({
  Directory: {},
  Filesystem: {
    stat: plugins.size,
    mkdir: vi.fn(),
    // Escaped, slashes included, so the code under test has to decode it before the folders and
    // the name can be told apart.
    getUri: async ({ path }: { path: string }) => ({ uri: `file:///cache/${encodeURIComponent(path)}` }),
  },
}))
vi.mock('@capawesome/capacitor-file-picker', () => ({ FilePicker: {} }))
vi.mock('@capacitor/file-transfer', () => ({
  FileTransfer: {
    uploadFile: plugins.upload,
    downloadFile: plugins.download,
    addListener: async (_: string, listener: (status: object) => void) => {
      plugins.progress.add(listener)
      // As a transfer ends it takes its listener away, so the set holds only those that still
      // listen.
      return { remove: () => plugins.progress.delete(listener) }
    },
  },
}))

beforeAll(() => {
  // An Android phone unless a test says otherwise; the one for stalled uploads puts an iPhone in
  // its place.
  vi.stubGlobal('navigator', { userAgent: 'Android' })
  vi.stubGlobal('Capacitor', {
    isNativePlatform: () => true,
    convertFileSrc: (uri: string) => uri.replace('file://', 'https://localhost/_file'),
  })
})
// Queues, listeners and the mark of an open chooser are variables of their modules. Without a
// reset they would leak from one test into the next.
afterEach(() => void vi.resetModules())

test('values outlive the app', async () => {
  const before = await import('../storage')
  before.setStorage('env_v', 'test02')
  before.setStorage('day_tip', 3)
  before.removeStorage('day_tip')
  expect(before.getStorage('env_v')).toBe('test02')
  // The value can be read back at once, but reaches the phone a little later, hence the wait. It
  // is kept as JSON, which explains the inner quotes, and the removed key leaves nothing behind.
  await vi.waitFor(() => expect([...plugins.kept]).toEqual([['env_v', '"test02"']]))

  // Fresh modules stand for a new start of the app: their memory is empty until loadStorage has
  // read the phone.
  vi.resetModules()
  const after = await import('../storage')
  expect(after.getStorage('env_v')).toBeUndefined()
  await after.loadStorage()
  expect(after.getStorage('env_v')).toBe('test02')
})

test('a request leaves with the very text that was signed', async () => {
  const { addInterceptor, request } = await import('../http')
  let signed: string | undefined
  // Keeps the body as an interceptor sees it, to be compared below with what the plugin was given.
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
  // Each Chinese letter in a header becomes one question mark, while the body keeps its letters.
  expect(sent.headers).toEqual({ model: '??', 'content-type': 'application/json;charset=UTF-8' })
})

/** An upload of a file of the phone; the plugin answers when the test says so. */
async function startUpload(options: Partial<UploadOptions> = {}) {
  // Within one test these imports give the same modules, so two uploads share one queue.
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
  // The shape in which the plugin rejects: a status in its data means that the server did answer.
  plugins.upload.mockRejectedValueOnce({ data: { httpStatus: 500, body: 'busy' } })
  const refused = await startUpload()
  await vi.waitFor(() => expect(refused.log).toEqual([{ statusCode: 500, data: 'busy' }, 'complete']))
  plugins.upload.mockRejectedValueOnce({ data: { message: 'no route' } })
  // Also shows that the refused upload gave up its turn, or this one would wait for good.
  const lost = await startUpload()
  await vi.waitFor(() => expect(lost.log).toEqual([{ errMsg: 'uploadFile:fail no route' }, 'complete']))
})

// A known extension is kept as written, even in capitals. Otherwise the content type decides,
// without its charset, and image/jpeg gives "jpg" because that comes first in the table. With
// neither, the name stays bare.
test.each([
  ['image/9001?ticket=a.b', { 'Content-Type': 'application/pdf;charset=UTF-8' }, '9001.pdf'],
  ['download.do?id=1', { 'content-type': 'image/jpeg' }, 'download.do.jpg'],
  ['9001', {}, '9001'],
  // As an address: the plugin would refuse the blanks, and look for a blank in place of "+".
  ['合同 [新]+1.DOCX', undefined, '合同%20%5B新%5D%2B1.DOCX'],
])('the document at %s is kept under a name that the phone can open', async (link, headers, name) => {
  const { downloadFile } = await import('../http')
  // The reset clears the calls of the case before, so that the count below holds for this case
  // alone.
  plugins.http.mockReset().mockResolvedValue({ status: 200, headers })
  await downloadFile({ url: `https://server/${link}` })
  // Only the last part is compared, since the folder's name contains the time and a counter.
  expect(plugins.download.mock.lastCall![0].path.split('/').pop()).toBe(name)
  // Undefined headers mark the case whose link already has a known extension: the server must not
  // be asked.
  expect(plugins.http).toHaveBeenCalledTimes(headers ? 1 : 0)
})

/** Uploads that the test answers, and what the phone reports of them. */
function playUploads() {
  const answers: ((answer: object) => void)[] = []
  plugins.upload
    .mockReset()
    .mockImplementation(() => new Promise((resolve) => answers.push((answer) => resolve(answer))))
  return {
    begun: (count: number) => vi.waitFor(() => expect(answers).toHaveLength(count)),
    // The plugin gives the status as text; the app must receive a number.
    answer: (position: number, response: string) => answers[position]!({ responseCode: '200', response }),
    report(bytes: number, contentLength: number) {
      // Every listener hears every report, and nothing in it names the file, just as with the
      // plugin.
      for (const listener of plugins.progress) {
        listener({ type: 'upload', bytes, contentLength, lengthComputable: true })
      }
    },
  }
}

test('uploads go one at a time; a stopped one, though it runs on, holds up none and is heard no more', async () => {
  const { begun, answer, report } = playUploads()
  // Sizes are read when an upload gets its turn, so the first file has 200 bytes and the second
  // 1000.
  plugins.size.mockResolvedValueOnce({ size: 200 }).mockResolvedValueOnce({ size: 1000 })
  const stopped = await startUpload()
  const next = await startUpload()
  await begun(1)
  // The length sent is a little more than the file's 200 bytes, as the form around it counts too.
  // 105 of 210 is logged as 50.
  report(105, 210)
  expect(plugins.upload).toHaveBeenCalledOnce()
  stopped.task.abort()
  // The second upload begins although the first was never answered: stopping it was enough to pass
  // the turn on.
  await begun(2)
  // From the stopped file: 210 is 10 away from its size but 790 from that of the second, which
  // therefore ignores the report.
  report(200, 210)
  // Now 1010 is nearest to the second file's 1000, and 101 of it makes 10 percent.
  report(101, 1010)
  // Comes after the stop and must leave no trace in either log.
  answer(0, 'late')
  answer(1, 'done')
  await vi.waitFor(() => expect(next.log).toEqual([10, { statusCode: 200, data: 'done' }, 'complete']))
  expect(stopped.log).toEqual([50, { errMsg: 'uploadFile:fail abort', aborted: true }, 'complete'])
})

test.each([
  ['Android', ['uploadFile:fail timeout']],
  // It reports nothing on the way.
  ['iPhone', []],
])('a stalled upload on %s', async (userAgent, failures) => {
  vi.stubGlobal('navigator', { userAgent })
  const { begun, report } = playUploads()
  const upload = await startUpload({ timeout: 30_000 })
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  await begun(1)
  await vi.advanceTimersByTimeAsync(29_000)
  // Progress starts the wait anew: 58 seconds will have passed in all, but only 29 since this
  // report.
  report(20, 200)
  await vi.advanceTimersByTimeAsync(29_000)
  expect(upload.log).toEqual([10])
  // Now 31 seconds without a report, one more than the timeout allows.
  await vi.advanceTimersByTimeAsync(2000)
  // Percentages and the word "complete" have no errMsg and drop out, so only failures are
  // compared.
  expect(upload.log.flatMap((entry) => (entry as TransportFailure).errMsg ?? [])).toEqual(failures)
})

test('a form waits for a chooser until it answers, at most a minute after a touch shows that it is gone', async () => {
  // The chooser code only adds and removes listeners here, so a bare event target is document
  // enough.
  vi.stubGlobal('document', new EventTarget())
  const { chooserAnswered } = await import('./outside')
  const { feedback } = await import('../feedback')
  // Closing the chooser counts as an answer, so the form goes on; any other failure is passed on
  // to it.
  await chooserAnswered(Promise.reject({ cancelled: true }))
  await expect(chooserAnswered(Promise.reject({ errMsg: 'no photo' }))).rejects.toBeDefined()

  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  const ended = vi.fn()
  // A chooser that never says a word, so that only the touches below can end the wait.
  chooserAnswered(new Promise(() => {})).catch(ended)
  async function touch(minutes: number) {
    document.dispatchEvent(new Event('pointerdown'))
    await vi.advanceTimersByTimeAsync(minutes * 60_000)
  }
  // In the app's own sheet, where the camera is chosen.
  feedback.sheet = { options: { items: ['拍照'] }, answer: vi.fn() }
  // Ten minutes pass without effect: while the sheet is open, a touch doesn't start the last
  // minute.
  await touch(10)
  feedback.sheet = undefined
  // The first touch that counts. It starts the minute, of which 54 seconds pass here.
  await touch(0.9)
  expect(ended).not.toHaveBeenCalled()
  // Six more seconds complete the minute. This touch doesn't start another, since the listener
  // went with the one before.
  await touch(0.1)
  expect(ended).toHaveBeenCalledOnce()
})

test('while the phone still makes a choice ready, no other chooser opens, and the user is told why', async () => {
  vi.stubGlobal('document', new EventTarget())
  const { inPicker } = await import('./outside')
  const { feedback } = await import('../feedback')
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  let answer = (_photo: string) => {}
  // The chooser is called before inPicker first waits, so `answer` is already the real one when
  // this line is done.
  const first = inPicker(() => new Promise<string>((resolve) => (answer = resolve)))
  // A double tap is no reason to tell anything.
  await expect(inPicker(async () => 'b')).rejects.toMatchObject({ cancelled: true })
  expect(feedback.toast).toBeUndefined()
  // Past the second in which another tap counts as a double one. Now the unanswered choice is what
  // refuses, and it does so with a toast.
  vi.advanceTimersByTime(2000)
  await expect(inPicker(async () => 'b')).rejects.toMatchObject({ cancelled: true })
  expect(feedback.toast?.title).toBe('正在处理所选文件，请稍候')
  answer('a')
  expect(await first).toBe('a')
  // The answer has cleared both the count of open choosers and the mark of the unanswered one, so
  // a new choice goes through.
  expect(await inPicker(async () => 'b')).toBe('b')
})

test('a new web build is fetched by an address that older iPhones take, and checked by the signature beside it', async () => {
  const { downloadPackage } = await import('../runtime')
  const url = 'https://server/%E6%9B%B4%E6%96%B0%201.zip'
  // The signature comes broken into lines, and the plugin must get it without them.
  plugins.http.mockResolvedValueOnce({ status: 200, data: 'c2ln\nbmVk\n' })
  await downloadPackage({ url: 'https://server/更新 1.zip' })
  // The signature is fetched from the escaped address as well, with its ending added after the
  // file's own.
  expect(plugins.http.mock.lastCall![0].url).toBe(`${url}.sig`)
  expect(plugins.build.mock.lastCall![0]).toMatchObject({ url, signature: 'c2lnbmVk' })
})

test('only a phone without any network is offline, and it is asked each time', async () => {
  const { checkOnline } = await import('./network')
  plugins.network.mockResolvedValueOnce({ connected: false, connectionType: 'none' })
  expect(await checkOnline()).toBe(false)
  // Both answers say that it is not connected, so only the type can make the difference. A
  // remembered result would still be false.
  plugins.network.mockResolvedValueOnce({ connected: false, connectionType: 'wifi' })
  expect(await checkOnline()).toBe(true)
})
