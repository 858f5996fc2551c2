/*
 * Shows the update dialog with altered server answers and follows it through postponing,
 * downloading, failing and restarting. `open` mounts the component and returns `offer`, which each
 * dialog test uses to present a version. The postponing rules depend on the date and on stored
 * values, so both are reset around every test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { holdTransfer } from '../../../testing/hold'
import { mount } from '../../../testing/mount'
import { told } from '../../../testing/told'
import { appVersionGetNewVersion, type AppVersionInfo } from '@/api/version'
import { restartApp } from '@/platform/runtime'
import { getStorage, removeStorage } from '@/platform/storage'
import { useUserInfoStore } from '@/stores/modules/user'
import { progressBar } from './hot-patch'
import UpdateApp from './index.vue'

// The spies keep the real functions but record their calls, which lets the last test replace
// `restartApp` alone.
vi.mock('@/platform/runtime', { spy: true })

const dialog = page.getByRole('dialog')
const button = (name: string) => page.getByRole('button', { name })
const optional = { upgradationType: 2 }
const forced = { upgradationType: 1 }

beforeEach(() => {
  // Only the date is faked. Real timers keep running, so the waiting assertions still work.
  vi.useFakeTimers({ toFake: ['Date'] })
  for (const key of ['day_tip', 'day_storge', 'updateNow']) removeStorage(key)
})
afterEach(() => void vi.useRealTimers())

/** The dialog on a page; `offer` asks the server for its newest version and shows it with these fields changed. */
async function open() {
  let update: InstanceType<typeof UpdateApp>
  const closed = vi.fn()
  const { stage } = await mount(UpdateApp, {
    // Vue passes null when the component unmounts; the last instance is kept then.
    ref: (instance: typeof update) => (update = instance ?? update),
    onClose: closed,
  })
  const offer = async (fields: Partial<AppVersionInfo>) => {
    const answer = await appVersionGetNewVersion()
    // The given fields come last and therefore win over the version and status set here.
    update.show({ ...answer, result: { ...answer.result!, version: '4.7.8', status: 1, ...fields } })
  }
  return { offer, closed, stage }
}

test('an optional update is put off once a day, on four days, until a forced one comes', async () => {
  const { offer, closed, stage } = await open()
  for (const day of [1, 2, 3, 4]) {
    vi.setSystemTime(`2025-03-0${day}T09:00:00`)
    await offer(optional)
    await expect.element(dialog).toHaveTextContent('最新版本：v4.7.8')
    expect(stage.tabBarShown).toBe(false)
    expect(getStorage('updateNow')).toBeUndefined()
    await button('下次再说').click()
    expect(stage.tabBarShown).toBe(true)
    expect(getStorage('day_tip')).toBe(day)
    expect(getStorage('day_storge')).toBe(`2025-03-0${day}`)

    // A second offer on the same day closes at once without showing the dialog.
    await offer(optional)
    expect(getStorage('updateNow')).toBe(1)
    // Each day adds two closings, one from the button and one from the silent second offer: 6
    // after day 3.
    expect(closed).toHaveBeenCalledTimes(day * 2)
    expect(dialog.query()).toBeNull()
  }
  // After four postponed days even a higher version stays hidden if it is optional.
  vi.setSystemTime('2025-03-05T09:00:00')
  await offer({ ...optional, version: '5.0.0' })
  expect(dialog.query()).toBeNull()
  expect(closed).toHaveBeenLastCalledWith(1)

  await offer(forced)
  await expect.element(button('立即更新')).toBeVisible()
  expect(button('下次再说').query()).toBeNull()
  // The forced update also clears the count of postponed days.
  expect(getStorage('day_tip')).toBeUndefined()
})

test('a version that is not offered leaves the page to itself', async () => {
  const { offer, closed } = await open()
  // The status decides before the type: with status 2 even a forced update is not shown.
  await offer({ ...forced, status: 2 })
  expect(closed).toHaveBeenCalledExactlyOnceWith(1)
  expect(dialog.query()).toBeNull()
})

test('line breaks that the notes write out are line breaks', async () => {
  const { offer } = await open()
  // The first break is four written characters, a backslash before each letter, and the second is
  // a real line feed. Both must end up as one break.
  await offer({ promptContent: '甲\\r\\n乙\n丙' })
  await expect.element(page.getByText('甲')).toBeVisible()
  expect((page.getByText('甲').element() as HTMLElement).innerText).toBe('甲\n乙\n丙')
})

// Below 10 percent fill and label stay at 11 and 1. From there the label runs 10 behind the fill,
// 50 giving 40, until it stops at 89 above 90.
test.each([
  [5, 11, 1],
  [10, 10, 0],
  [50, 50, 40],
  [90, 90, 80],
  [95, 95, 89],
])('%i percent loaded: filled %i, label at %i', (percent, fill, label) => {
  expect(progressBar(percent)).toEqual({ fill, label })
})

test('a failed download is told and brings the buttons back', async () => {
  const { offer } = await open()
  // The test relies on the download from this address failing.
  await offer({ ...forced, updateWay: 2, hotPatchUrl: 'http://localhost:1/package.zip' })
  await button('立即更新').click()
  await told('更新失败，请稍后再试')
  await expect.element(button('立即更新')).toBeVisible()
})

test('an installed package restarts the app, which then asks for the company anew', async () => {
  // Resolves without carrying out the real restart, which would interrupt the test page.
  vi.mocked(restartApp).mockResolvedValue()
  const user = useUserInfoStore()
  // Filled beforehand, so that the empty object at the end proves the company's details were
  // dropped.
  user.enterpriseDetail = { channelOrderSync: 1 }
  const { offer } = await open()
  await offer({ ...forced, updateWay: 2 })
  // The transfer must be held before the click, or the download could finish before the progress
  // text is checked.
  const download = holdTransfer()
  await button('立即更新').click()
  await expect.element(page.getByText('新版本正在努力更新中，请稍后···')).toBeVisible()
  await download.release()
  await expect.element(page.getByText('版本4.7.8更新完成！')).toBeVisible()
  // Installing alone does not restart the app; that waits for the user's confirmation.
  expect(restartApp).not.toHaveBeenCalled()
  await button('确定').click()
  await vi.waitFor(() => expect(restartApp).toHaveBeenCalledOnce())
  expect(user.enterpriseDetail).toEqual({})
})
