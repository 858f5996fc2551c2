/*
 * Runs the platform layer in a real browser: app life, clipboard, calls, connection, position,
 * packages, push and storage. What a browser will not do on demand is replaced by spies or events
 * sent by hand, while the demo addresses answer for the server. One mounted page serves all tests,
 * and the listeners on the document outlive the test that started them, so state inside the
 * modules carries over; the spies do not.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { h } from 'vue'
import { mount } from '../../testing/mount'
import { onAppShow, startAppLife } from './app'
import { isOnline, onOnlineChange, phoneCall, setClipboard, systemInfo } from './device'
import { expectErrand, inPicker } from './device/outside'
import { getPosition } from './position'
import { onPushClick, onPushReceive } from './push'
import { downloadPackage, installPackage, openUrl } from './runtime'
import { getStorage, setStorage } from './storage'

beforeAll(() => mount({ render: () => 'page' }))
// Takes away the spies of the test before, such as a fixed visibility or a clock that stands
// still.
beforeEach(() => void vi.restoreAllMocks())

/**
 * The spy changes only what the document reports; the event has to be sent as well, or
 * startAppLife would not look.
 */
function showWindow(shown: boolean) {
  vi.spyOn(document, 'visibilityState', 'get').mockReturnValue(shown ? 'visible' : 'hidden')
  document.dispatchEvent(new Event('visibilitychange'))
}

test('the app is shown at each return, but not after a camera or picker that it opened itself', async () => {
  const log: string[] = []
  onAppShow(() => log.push('show'))
  startAppLife()
  showWindow(false)
  showWindow(true)
  // The first entry comes from startAppLife itself, which finds the page visible; the second from
  // the return just played.
  expect(log).toEqual(['show', 'show'])

  // The photo may arrive before the app is in front again.
  let take = () => {}
  // Keeps the picker open until `take` is called, so that the test decides when the photo arrives.
  const photo = inPicker(() => new Promise<void>((resolve) => (take = resolve)))
  const second = vi.fn()
  // Only one picker may be open: the second is rejected as cancelled, and its callback does not
  // run.
  await expect(inPicker(second)).rejects.toMatchObject({ cancelled: true })
  expect(second).not.toHaveBeenCalled()
  showWindow(false)
  take()
  await photo
  // Going hidden during the errand was ignored, so the app still counts as in front, and becoming
  // visible is no change. That holds although the errand itself ended before the return.
  showWindow(true)
  expect(log).toHaveLength(2)

  // So it is with the settings, where the camera is allowed; the next absence counts again.
  expectErrand()
  showWindow(false)
  // The argument is worked out while the spy still passes through to the real clock; from then on
  // the time stands still ten seconds ahead.
  vi.spyOn(performance, 'now').mockReturnValue(performance.now() + 10_000)
  showWindow(true)
  expect(log).toHaveLength(2)
  showWindow(false)
  showWindow(true)
  // The errand covered one absence, so the next one is counted and brings the third entry.
  expect(log).toHaveLength(3)
})

// The last agent names neither an Apple device nor a phone and falls to 'android', the default for
// everything that is not Apple.
test.each([
  ['Mozilla/5.0 (iPhone; CPU iPhone OS 14_8 like Mac OS X) Mobile/15E148', 'ios'],
  ['Mozilla/5.0 (Linux; Android 10; MAR-AL00) Mobile', 'android'],
  ['Mozilla/5.0 (X11; Linux x86_64)', 'android'],
])('a browser counts as a phone: %s', (agent, platform) => {
  vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue(agent)
  expect(systemInfo().platform).toBe(platform)
})

test('without a secure connection texts still reach the clipboard', async () => {
  // With no clipboard object setClipboard goes straight to its fallback, which selects the text in
  // a temporary field.
  vi.spyOn(navigator, 'clipboard', 'get').mockReturnValue(undefined as never)
  // Reads the selection during the copy event, because the temporary field is removed right
  // afterwards.
  const copied = new Promise((resolve) =>
    document.addEventListener('copy', () => resolve(String(getSelection())), { once: true }),
  )
  // The copy runs from a real click, since browsers tie the old copy command to an action of the
  // user.
  const { element } = await mount({ render: () => h('button', { onClick: () => setClipboard('粤B·66D20') }) })
  await userEvent.click(element.querySelector('button')!)
  expect(await copied).toBe('粤B·66D20')
})

test('a call shows its number first; a link that no app takes is refused', async () => {
  // Not awaited, as the call stays pending until the dialog is answered. The dialog shows the
  // number as written; the address behind it would be tel:075588880000.
  void phoneCall('0755-8888 0000')
  await expect.element(page.getByRole('alertdialog')).toHaveTextContent('0755-8888 0000')
  await userEvent.click(page.getByText('取消'))
  await expect(openUrl('iosamap://viewMap')).rejects.toMatchObject({ errMsg: 'openURL:fail' })
})

test('the connection is known, and each change of it', async () => {
  const changes: boolean[] = []
  const stop = onOnlineChange((online) => changes.push(online))
  expect(isOnline()).toBe(true)
  window.dispatchEvent(new Event('offline'))
  expect(isOnline()).toBe(false)
  window.dispatchEvent(new Event('online'))
  // The two events after this must leave no trace, so the log ends with one loss and one return.
  stop()
  window.dispatchEvent(new Event('offline'))
  window.dispatchEvent(new Event('online'))
  expect(changes).toEqual([false, true])
})

test('the position comes in the coordinates of the maps, or fails', async () => {
  const find = vi.spyOn(navigator.geolocation, 'getCurrentPosition')
  find.mockImplementationOnce((found) =>
    found({ coords: { longitude: 113.912316, latitude: 22.543847 } } as GeolocationPosition),
  )
  const { longitude, latitude } = await getPosition()
  // The result is shifted against the raw reading by about +0.00486 in longitude and -0.00305 in
  // latitude, so returning the browser's values unchanged would fail here.
  expect([longitude.toFixed(5), latitude.toFixed(5)]).toEqual(['113.91718', '22.54080'])
  find.mockImplementationOnce((_, fail) => fail!({ message: 'denied' } as GeolocationPositionError))
  await expect(getPosition()).rejects.toMatchObject({ errMsg: 'getLocation:fail denied' })
})

test('a new web build is installed only with the signature of its owner', async () => {
  const { filePath } = await downloadPackage({ url: '/demo/package.zip?v=2' })
  await installPackage(filePath)
  // A different download is paired with the signature of the first package. Both are fetched
  // before the spy is set, because it replaces just one call and would otherwise be used up too
  // early.
  const other = await downloadPackage({ url: '/demo/session' })
  const signature = await fetch('/demo/package.zip.sig')
  vi.spyOn(window, 'fetch').mockResolvedValueOnce(signature)
  await expect(installPackage(other.filePath)).rejects.toEqual({ errMsg: 'install:fail signature' })
  // A path that did not come from downloadPackage is refused as well.
  await expect(installPackage('elsewhere')).rejects.toBeDefined()
})

test('a pushed notice shows above the page; a tap hands its payload on', async () => {
  const received = vi.fn()
  const clicked = vi.fn()
  onPushReceive(received)
  onPushClick(clicked)
  const payload = { type: 3, msgId: 12 }
  const body = JSON.stringify({ title: '交车提醒', content: '粤B·66D20 14:00 交车', payload })
  // Posts again until the answer reports at least one receiver, as the page's own connection may
  // not be open yet at the first try.
  await expect
    .poll(async () => (await (await fetch('/demo/push', { method: 'POST', body })).json()).reached)
    .toBeGreaterThan(0)
  await userEvent.click(page.getByText('粤B·66D20 14:00 交车'))
  expect(received).toHaveBeenCalledWith({ title: '交车提醒', content: '粤B·66D20 14:00 交车', payload })
  // The listener for receipt gets the whole notice, the one for taps the payload alone; the tap
  // also removes the notice.
  expect(clicked).toHaveBeenCalledWith(payload)
  expect(page.getByText('交车提醒').query()).toBeNull()
})

test('what a full storage refuses lasts for this run, and no older value for the next', () => {
  setStorage('homeSite', { id: 1 })
  // Only the next write fails, so the value with id 1 is already stored when the one with id 2 is
  // refused.
  vi.spyOn(Storage.prototype, 'setItem').mockImplementationOnce(() => {
    throw new DOMException('full', 'QuotaExceededError')
  })
  setStorage('homeSite', { id: 2 })
  // The new value is still read during this run, while the stored entry is gone: had id 1 been
  // left there, the next start would bring it back.
  expect([getStorage('homeSite'), localStorage.getItem('homeSite')]).toEqual([{ id: 2 }, null])
  setStorage('homeSite', undefined)
  expect(getStorage('homeSite')).toBeUndefined()
})
