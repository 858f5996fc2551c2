/*
 * Mounts the app stage once with a small route table and drives the page stack as a user would:
 * opening, going back, switching tabs, tapping and swiping. Each route shows the same kind of test
 * page, which writes its show, hide and back events to a shared log. Before each test a relaunch
 * brings the stack back to the home tab and the log is emptied. The tests then compare the open
 * paths, the log, the address and what is drawn.
 */
import { createApp, defineComponent, h, nextTick, ref } from 'vue'
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { page as screen, userEvent } from 'vitest/browser'
import { letTapsThrough } from '../../../testing/taps'
import { showActionSheet, showModal } from '../feedback'
import { openPages, startStage, topPage } from '../page-stack'
import {
  backPage,
  onBackPress,
  onPageHide,
  onPageShow,
  openPage,
  redirectPage,
  relaunch,
  switchTab,
  usePage,
  type PageAddress,
} from '../pages'
import AppStage from './app-stage.vue'

const log: string[] = []
/**
 * What the back handler of the test pages answers; true keeps the page open.
 */
let keepsPage = false

/** A page with a field and a long text, that writes down what happens to it. */
const testPage = (name: string) =>
  defineComponent(() => {
    const page = usePage()
    const typed = ref('')
    onPageShow(() => log.push(`${name} show`))
    onPageHide(() => log.push(`${name} hide`))
    onBackPress(() => {
      log.push(`${name} back`)
      return keepsPage
    })
    // Answers the opener over the page's channel: "hello" with a text comes back as "answer" with
    // "!" added.
    page.channel.on('hello', (text: string) => page.channel.emit('answer', `${text}!`))
    // The 3000px block gives the page something to scroll, and its teal is the colour that the
    // screenshot test looks for.
    return () => [
      h('input', {
        value: typed.value,
        onInput: (event: Event) => (typed.value = (event.target as HTMLInputElement).value),
      }),
      h('div', { style: 'height: 3000px; background: teal' }, name),
    ]
  })

const routes = [
  { path: 'area/home', tab: 0, entry: true },
  { path: 'area/second', tab: 1 },
  { path: 'area/list', title: '列表' },
  { path: 'area/form/edit' },
  { path: 'login' },
] as const
/**
 * Takes the first two routes, so the tab pages must stay at the head of the table.
 */
const tabs = routes.slice(0, 2).map(({ path }) => ({ path, text: path, icon: 'home' }))

/**
 * The cast lets the test's own paths pass as PageAddress, whose paths come from the app's route
 * table.
 */
const at = (path: string) => path as PageAddress
const paths = () => openPages().map((page) => page.route.path)
const scroller = () => topPage()!.scroller!

beforeAll(async () => {
  document.body.innerHTML = '<div id="app"></div>'
  createApp(AppStage).mount('#app')
  await startStage({
    routes,
    tabBar: { color: '', selectedColor: '', tabs },
    load: async (path) => {
      // Loading this page takes a while, so other calls can arrive while it is still opening.
      if (path === 'area/list') await new Promise((resolve) => setTimeout(resolve, 20))
      return testPage(path)
    },
  })
})

beforeEach(async () => {
  keepsPage = false
  await relaunch(at('/area/home'))
  // Emptied after the relaunch, which may itself log show and hide events.
  log.length = 0
})

test('a page gets its query as texts', async () => {
  await openPage(at('/area/list'))
  // The record holds characters with a meaning of their own in an address (%, &, #, +) and must
  // arrive unchanged. The number becomes a text, and the null and undefined entries are dropped.
  await openPage(at('/area/form/edit'), { id: 5, record: '{"a":"50%&#+中"}', none: null, absent: undefined })
  expect(topPage()!.route.path).toBe('area/form/edit')
  expect(topPage()!.query).toEqual({ id: '5', record: '{"a":"50%&#+中"}' })
})

test('a second tap while a page opens does nothing', async () => {
  await Promise.all([openPage(at('/area/list')), openPage(at('/area/list'))])
  expect(paths()).toEqual(['area/home', 'area/list'])
})

test('the second of two quick taps does not reach the page beneath the one that the first has closed', async () => {
  await openPage(at('/area/list'))
  await openPage(at('/area/form/edit'))
  // last() picks the button of the top page. Its second click must not close area/list as well.
  await screen.getByRole('button', { name: '返回' }).last().dblClick()
  expect(paths()).toEqual(['area/home', 'area/list'])
})

// Each position is one where a single tap closes what has been opened, so a second click that got
// through would show up in the count.
test.each([
  ['a dialog', { x: 240, y: 400 }, () => showModal({ content: '撤回合同？' })],
  ['a sheet', { x: 180, y: 620 }, () => showActionSheet(['拍照'])],
  ['a page', { x: 20, y: 20 }, () => openPage(at('/area/form/edit'))],
])('a double tap that opens %s does not answer it, the next tap does', async (_, position, open) => {
  // Pages marked as leaving are still in the document but no longer count.
  const count = () => document.querySelectorAll('.page:not(.leaving), .modal, .sheet').length
  const before = count()
  // Only the first click of the pair opens something; the listener is gone by the second.
  document.addEventListener('click', open, { once: true })
  await userEvent.dblClick(document.body, { position })
  await letTapsThrough()
  expect(count()).toBe(before + 1)
  await userEvent.click(document.body, { position })
  await vi.waitFor(() => expect(count()).toBe(before))
})

test('a double tap on one tab page enters nothing on the next', async () => {
  await switchTab(at('/area/second'))
  const field = scroller().querySelector('input')!
  // Measured while the second tab is in front, so the double tap on the home tab can aim at where
  // this field will appear.
  const { x, y } = field.getBoundingClientRect()
  await switchTab(at('/area/home'))
  await letTapsThrough()
  document.addEventListener('click', () => switchTab(at('/area/second')), { once: true })
  await userEvent.dblClick(document.body, { position: { x: x + 5, y: y + 5 } })
  expect(topPage()!.route.path).toBe('area/second')
  expect(document.activeElement).not.toBe(field)
})

test('opener and page talk, whoever listens first', async () => {
  const answers: string[] = []
  const channel = await openPage(at('/area/list'), {}, { answer: (text: string) => answers.push(text) })
  channel.emit('hello', '你好')
  // Checked without a wait: the question and its answer both travel within the emit call.
  expect(answers).toEqual(['你好!'])
})

test('ten pages deep, each step back shows the page as it was', async () => {
  for (let depth = 1; depth <= 10; depth++) {
    await openPage(at('/area/list'), { depth })
    // The scroll element may come later than openPage resolves.
    await vi.waitFor(() => expect(topPage()!.scroller).toBeTruthy())
    scroller().scrollTop = depth * 100
    const field = scroller().querySelector('input')!
    field.value = `第${depth}页`
    // Setting the value by script fires no event; without this one the page's own state would not
    // learn of the text.
    field.dispatchEvent(new Event('input'))
  }
  // Walks back from the top and expects each page's own marks: the page at depth 3 stands at 300px
  // and holds "第3页".
  for (let depth = 10; depth >= 1; depth--) {
    expect(topPage()!.query.depth).toBe(String(depth))
    expect(scroller().scrollTop).toBe(depth * 100)
    expect(scroller().querySelector('input')!.value).toBe(`第${depth}页`)
    await backPage()
  }
  expect(paths()).toEqual(['area/home'])
})

test("the browser's back closes one page at a time, and a dialog before it", async () => {
  await openPage(at('/area/list'))
  await openPage(at('/area/form/edit'))
  await vi.waitFor(() => expect(location.hash).toBe('#/area/form/edit'))

  const answer = showModal({ content: '?' })
  history.back()
  // A back step answers an open dialog with false and leaves all three pages in place.
  expect(await answer).toBe(false)
  expect(paths()).toHaveLength(3)

  // The step back also moved the browser's history, so the address has to be the page's again
  // before the next step.
  await vi.waitFor(() => expect(location.hash).toBe('#/area/form/edit'))
  keepsPage = true
  history.back()
  await vi.waitFor(() => expect(log).toContain('area/form/edit back'))
  // The page refused to close, so its address must return too.
  await vi.waitFor(() => expect(location.hash).toBe('#/area/form/edit'))
  expect(paths()).toHaveLength(3)

  keepsPage = false
  history.back()
  await vi.waitFor(() => expect(paths()).toEqual(['area/home', 'area/list']))
})

test('pages learn when they come to the front and leave it', async () => {
  await openPage(at('/area/list'))
  await backPage()
  await switchTab(at('/area/second'))
  await switchTab(at('/area/home'))
  // The page that leaves the front is told before the one that takes its place. The home page's
  // first show is missing because the log was emptied after the relaunch.
  expect(log).toEqual([
    'area/home hide',
    'area/list show',
    'area/list hide',
    'area/home show',
    'area/home hide',
    'area/second show',
    'area/second hide',
    'area/home show',
  ])
})

/**
 * Reads one pixel from a real screenshot, because a page can be in the document and still be
 * covered by another.
 */
async function colourInTheMiddle() {
  const picture = await (
    await fetch(`data:image/png;base64,${await screen.screenshot({ save: false })}`)
  ).blob()
  const bitmap = await createImageBitmap(picture)
  const pen = new OffscreenCanvas(1, 1).getContext('2d')!
  // Shifts the picture by half its size, so that its middle lands on the canvas's single pixel:
  // one of 400 by 800 is drawn at -200, -400.
  pen.drawImage(bitmap, -bitmap.width / 2, -bitmap.height / 2)
  return [...pen.getImageData(0, 0, 1, 1).data]
}

test('no tab page hides another, whichever was open before', async () => {
  for (const tab of ['/area/second', '/area/home']) {
    await switchTab(at(tab))
    // Opaque teal, the colour of the test page's long block.
    expect(await colourInTheMiddle()).toEqual([0, 128, 128, 255])
  }
})

test('a relaunch leaves its page alone, whatever was still opening', async () => {
  await openPage(at('/area/form/edit'))
  // Not awaited yet: both calls are still under way when the two relaunches start.
  const late = Promise.all([openPage(at('/area/list')), redirectPage(at('/area/list'))])
  await Promise.all([relaunch(at('/login')), relaunch(at('/login'))])
  await late
  expect(paths()).toEqual(['login'])
  expect(document.querySelectorAll('.page')).toHaveLength(1)
  // A step back with a single page open leaves that page where it is.
  await backPage()
  expect(paths()).toEqual(['login'])
})

test('a redirect takes the place of the page', async () => {
  await openPage(at('/area/list'))
  await redirectPage(at('/area/form/edit'))
  expect(paths()).toEqual(['area/home', 'area/form/edit'])
})

function touch(type: string, x: number, y = 300) {
  const target = topPage()!.scroller!
  const touches = [new Touch({ identifier: 1, target, clientX: x, clientY: y })]
  // As in a real touchend, the lifted finger appears only among the changed touches.
  const lists =
    type === 'touchend' ? { touches: [], changedTouches: touches } : { touches, changedTouches: touches }
  target.dispatchEvent(new TouchEvent(type, { ...lists, bubbles: true, cancelable: true }))
}

test('a swipe from the edge moves the page with the finger and closes it past a third', async () => {
  await openPage(at('/area/list'))
  // Waits until the page has finished opening before the finger goes down.
  await vi.waitFor(() => expect(topPage()!.phase).toBe('open'))
  const frame = topPage()!.scroller!.closest<HTMLElement>('.page')!
  touch('touchstart', 5)
  // The first move that an Android tells of.
  touch('touchmove', 14)
  // The page follows the distance from where the finger went down: 14 - 5 = 9.
  expect(frame.style.transform).toBe('translateX(9px)')
  touch('touchmove', 250)
  await letTapsThrough()
  // The finger has travelled 245px, well past a third of the width.
  touch('touchend', 250)
  await vi.waitFor(() => expect(paths()).toEqual(['area/home']))
  // The next swipe or scroll follows at once.
  await nextTick()
  // A point on the screen must hit a page again, not something left lying over it by the closed
  // one.
  expect(document.elementFromPoint(180, 300)!.closest('.page')).not.toBeNull()
})
