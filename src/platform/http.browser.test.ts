/*
 * Sends requests, uploads and downloads to a demo server on the page's own origin and checks what
 * leaves the app and what comes back. A test that needs a bad answer orders it beforehand through
 * override, then makes the call to that path. Uploads write their callbacks into one log, so that
 * the order and number of the outcomes can be checked along with their values.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { startRequestLayer } from '@/utils/http'
import { devtools } from '../../testing/devtools'
import { holdTransfer } from '../../testing/hold'
import { keepFile } from './files'
import { downloadFile, plainRequest, request, uploadFile, type UploadOptions } from './http'

const server = `${location.origin}/prod/api`
/**
 * The path is given without the "/prod/api" that the call itself has. Await this before the call,
 * or the order may come too late.
 */
const override = (path: string, change: object) =>
  fetch('/demo/next', { method: 'POST', body: JSON.stringify({ path, ...change }) })

beforeAll(() => {
  // Pinia comes first, so that a store used outside a component finds an active instance.
  setActivePinia(createPinia())
  startRequestLayer()
})

// Takes the spy off fetch again, so that one test's calls don't show up in the next.
beforeEach(() => void vi.restoreAllMocks())

/** What leaves the app with the next request. */
function watchSending() {
  // The spy lets the request through. The last call is looked up when the returned function runs,
  // so run it after the request.
  const fetching = vi.spyOn(window, 'fetch')
  return () => {
    const [url, { headers, body }] = fetching.mock.lastCall as [string, RequestInit]
    return { url, headers: headers as Record<string, string>, body }
  }
}

test('the server finds the signature of the very text that it receives', async () => {
  // The characters take two, three and four bytes in UTF-8, and JSON leaves out the undefined
  // field. A signature made from any other text would not match. The complaint about the login
  // shows that the request got past that check.
  const data = { username: '张', password: 'ä€𠮷', vCode: undefined }
  const { data: answer } = await request({ url: `${server}/fmxLogin/login`, method: 'POST', data })
  expect(answer).toMatchObject({ message: '登录名或密码错误' })
})

test('the common headers go with requests to the server, not on the plain road', async () => {
  const sent = watchSending()
  // A header can't carry Chinese characters, so the two become "??". The caller's content type
  // gives way to the JSON one.
  const header = { model: '华为 Mate', 'Content-Type': 'text/plain' }
  await request({ url: `${server}/fmxLogin/login`, method: 'POST', data: {}, header })
  expect(sent().headers).toMatchObject({
    'service-code': 'H5',
    'content-type': 'application/json;charset=UTF-8',
    sign: expect.stringMatching(/^[0-9a-f]{32}$/),
    model: '?? Mate',
  })
  await plainRequest({ url: '/demo/session' })
  expect(sent()).toMatchObject({ headers: {}, body: undefined })
})

// A 502 is still an answer and resolves, with its text as it came; the other two reject. The end
// of the message for a broken connection is left open.
test.each([
  ['an answer that is no JSON', { status: 502 }, { statusCode: 502, data: 'demo' }],
  ['a broken connection', { drop: true }, { errMsg: expect.stringMatching(/^request:fail/) }],
  ['no answer in time', { delay: 2000 }, { errMsg: 'request:fail timeout' }],
])('%s', async (_, change, outcome) => {
  await override('/some/path', change)
  const timeout = 'delay' in change ? 50 : undefined
  const call = plainRequest({ url: `${server}/some/path`, method: 'POST', data: {}, timeout })
  // A rejection becomes a plain value here, so one comparison serves answers and failures alike.
  expect(await call.catch((failure: unknown) => failure)).toEqual(outcome)
})

/** Everything that an upload reports, in order. `stopAt` ends it at that percentage. */
function startUpload(options: Partial<UploadOptions> = {}, stopAt = 101) {
  // Progress ends at 100, so the default of 101 stops nothing.
  const log: unknown[] = []
  const file = new File([new Uint8Array(3_000_000)], '保单 1.pdf')
  const done = new Promise<void>((resolve) => {
    const task = uploadFile({
      url: `${server}/uploadFile/commonUpload`,
      name: 'files',
      filePath: keepFile(file),
      success: ({ statusCode, data }) => log.push(statusCode, data),
      fail: (failure) => log.push(failure),
      complete: () => {
        log.push('complete')
        // Waits a little after the end, so that a callback that comes late or twice still lands in
        // the log.
        setTimeout(resolve, 100)
      },
      ...options,
    })
    task.onProgress((percent) => {
      log.push(percent)
      // Reports may skip numbers, so this can't wait for the exact percentage.
      if (percent >= stopAt) task.abort()
    })
  })
  return { log, done }
}

test('an upload is signed, keeps its name and tells its progress in whole percent', async () => {
  const { ticket } = ((await plainRequest({ url: '/demo/session' })).data as { profile: { ticket: string } })
    .profile
  const { log, done } = startUpload({ header: { ticket } })
  await done
  // Read from the end, the log gives "complete", the body and the status, then the percentages
  // with the last one first.
  const [complete, body, status, ...progress] = log.reverse()
  expect(complete).toBe('complete')
  expect(status).toBe(200)
  expect(JSON.parse(body as string)).toMatchObject({ code: 200, result: [{ fileName: '保单 1.pdf' }] })
  expect(progress[0]).toBe(100)
  expect(progress.every(Number.isInteger)).toBe(true)
})

test('an upload that the app stops is told apart from one that broke, and each ends once', async () => {
  // At 3,000,000 bytes a second the file of the same size takes about a second, so the stop at 50
  // percent finds it under way. A throughput of -1 lifts the limit again.
  const network = { offline: false, latency: 0, downloadThroughput: -1 }
  await devtools('Network.emulateNetworkConditions', { ...network, uploadThroughput: 3_000_000 })
  const stopped = startUpload({}, 50)
  await stopped.done
  await devtools('Network.emulateNetworkConditions', { ...network, uploadThroughput: -1 })
  // How many percentages come before varies, so only the last two entries are compared.
  expect(stopped.log.slice(-2)).toEqual([{ errMsg: 'uploadFile:fail abort', aborted: true }, 'complete'])
  expect(stopped.log.filter((entry) => entry === 'complete')).toHaveLength(1)

  await override('/uploadFile/commonUpload', { drop: true })
  const broken = startUpload()
  await broken.done
  expect(broken.log.slice(-2)).toEqual([{ errMsg: 'uploadFile:fail network' }, 'complete'])
})

test('a download tells its progress and gives a file; another status gives none', async () => {
  const percents: number[] = []
  // The hold has to be in place before the download starts.
  const download = holdTransfer()
  const answer = downloadFile({ url: '/demo/package.zip', onProgress: (percent) => percents.push(percent) })
  // How often the browser itself reports depends on how busy it is.
  const transfer = await download.begun()
  // One of four bytes makes 25 percent. The transfer is held, so this is the one report so far.
  transfer.dispatchEvent(new ProgressEvent('progress', { lengthComputable: true, loaded: 1, total: 4 }))
  expect(percents).toEqual([25])
  await download.release()
  expect(await answer).toEqual({ statusCode: 200, filePath: expect.stringMatching(/^blob:/) })
  expect(percents[percents.length - 1]).toBe(100)
  // Only a 200 has its content kept; a 404 resolves too, but leaves no file to remove.
  await override('/some/file', { status: 404 })
  expect(await downloadFile({ url: `${server}/some/file` })).toEqual({ statusCode: 404, filePath: '' })
})
