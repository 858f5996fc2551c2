/*
 * Mounts the rich-text component in a real browser and checks what is left of the given HTML.
 * Scripts, styles, forms and frames are judged by the remaining markup and by the page title,
 * layout by the elements at a point and by measured width, and links by a replaced `window.open`.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { mount } from '../../../testing/mount'
import RichText from './index.vue'

afterEach(() => void vi.restoreAllMocks())

/**
 * A picture inside the address itself, so nothing is fetched. Its 900 pixels are wider than the
 * 375 the last test expects.
 */
const picture = 'data:image/svg+xml,%3Csvg xmlns="http://www.w3.org/2000/svg" width="900" height="90"/%3E'

test.each([
  ['a script', '<script>document.title = "run"</script>通知', '通知'],
  [
    'a handler',
    '<img src="https://a.invalid/x" onerror="document.title = 1">',
    '<img src="https://a.invalid/x">',
  ],
  ['a script as an address', '<a href=" java\nscript:alert(1)">详情</a>', '<a>详情</a>'],
  ['another page of the app', '<a href="#/pages/my/my">我的</a>', '<a>我的</a>'],
  ['styles for the whole app', '<style>* { display: none }</style><p>好</p>', '<p>好</p>'],
  ['a form', '<form action="https://a.invalid"><input name="password">密码</form>', '密码'],
  ['a frame', '<iframe srcdoc="<script>top.document.title = 1</script>"></iframe>好', '好'],
])('%s in a text comes to nothing', async (_, html, left) => {
  // Several of the samples would change the title if they ran, so an unchanged title shows that
  // nothing did.
  const before = document.title
  await mount(RichText, { html })
  expect(document.querySelector('.rich-text')!.innerHTML).toBe(left)
  expect(document.title).toBe(before)
})

test('nothing of a text lies over the page', async () => {
  await mount(RichText, {
    html: '<p style="position: fixed; top: 0; width: 100vw; height: 100vh">放假</p>通知',
  })
  await expect.element(page.getByText('通知')).toBeVisible()
  // This returns the whole stack of elements at a point near the bottom edge. A paragraph still
  // fixed at full height would be in it, while the two short lines at the top are not.
  const below = document.elementsFromPoint(innerWidth / 2, innerHeight - 9)
  expect(below.some((element) => element.closest('.rich-text'))).toBe(false)
})

test('formatting stays, pictures fit the width, links open outside the app', async () => {
  // The replacement opens no page and returns a window, as a successful call would.
  const open = vi.spyOn(window, 'open').mockReturnValue(window)
  const html = `<p style="color: red">涨价</p><img src='${picture}' width="900">
    <table border="1"><tr><td colspan="2">国庆</td></tr></table><a href="https://a.invalid/new"><b>查看</b></a>`
  await mount(RichText, { html })
  await expect.element(page.getByText('涨价')).toHaveStyle({ color: 'rgb(255, 0, 0)' })
  await expect.element(page.getByText('国庆')).toHaveAttribute('colspan', '2')
  expect(document.querySelector('.rich-text img')!.getBoundingClientRect().width).toBe(375)
  await page.getByText('查看').click()
  expect(open).toHaveBeenCalledWith('https://a.invalid/new')
  expect(location.href).not.toContain('a.invalid')
})
