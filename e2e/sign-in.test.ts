/*
 * Takes the login page from the empty form to the home tab and through its side paths: missing
 * entries, wrong passwords, the picture code, rights that fail to load, the agreements and the
 * switch of the environment. The page is mostly opened with `null` for the user, so nobody is
 * signed in. Requests are counted from before the first tap, so that what must not be sent is
 * noticed as well.
 */
import { expect, test, type App } from './support/app'

const nameField = (app: App) => app.top.getByPlaceholder('请输入登录名')
const passwordField = (app: App) => app.top.getByPlaceholder('请输入密码')
const loginButton = (app: App) => app.top.getByRole('button', { name: '登录', exact: true })
const captcha = (app: App) => app.top.getByAltText('图片验证码')

/**
 * Leaves the form ready, with the agreement ticked, so that a test has only to tap the login
 * button.
 */
async function fillIn(app: App, password = 'demo1234') {
  await app.open('pages/login/login', null)
  await nameField(app).fill('demo')
  await passwordField(app).fill(password)
  await app.top.getByRole('checkbox').tap()
}

test('signing in says what is missing, sends once and leads to the home tab', async ({ app }) => {
  const logins = app.calls('/fmxLogin/login')
  const menus = app.calls('/main/menus')
  await app.open('pages/login/login', null)
  // The button only looks disabled: it still takes taps and answers with what is missing.
  await expect(loginButton(app)).toHaveCSS('opacity', '0.35')
  await loginButton(app).tap()
  await expect(app.toast('请输入登录名')).toBeVisible()
  await nameField(app).fill('demo')
  await loginButton(app).tap()
  await expect(app.toast('请输入密码')).toBeVisible()
  await passwordField(app).fill('wrong')
  // The two entries are enough for the full look, though the agreement is not ticked yet.
  await expect(loginButton(app)).toHaveCSS('opacity', '1')

  const bubble = app.top.getByText('请阅读并勾选协议')
  await loginButton(app).tap()
  await expect(bubble).toBeVisible()
  await app.top.getByRole('checkbox').tap()
  await expect(bubble).toBeHidden()
  // Three taps so far, and each was stopped on the page.
  expect(logins).toEqual([])

  await loginButton(app).tap()
  await expect(app.toast('登录名或密码错误')).toBeVisible()
  await expect(captcha(app)).toBeVisible()
  await passwordField(app).fill('demo1234')
  // A double tap. With the wrong password before it, that makes two logins and not three, and the
  // menus are fetched once.
  await loginButton(app).dblclick()
  await expect(app.page).toHaveURL(/pages\/index\/index$/)
  expect(logins).toHaveLength(2)
  // After a single failure the picture is shown but need not be read, so its code goes out empty.
  expect(logins[1]).toEqual({ username: 'demo', password: 'demo1234', vCode: '' })
  expect(menus).toHaveLength(1)
})

test('after three wrong passwords the picture must be read; a tap changes it', async ({ app }) => {
  await fillIn(app, 'wrong')
  // The server keeps the code of the picture that it was asked for last.
  const pictureHasCome = () => expect(captcha(app)).toHaveJSProperty('complete', true)
  // Each failure brings a new picture. Waiting for it keeps the requests in order, or the code
  // kept last might belong to another picture than the one shown.
  for (let tries = 0; tries < 3; tries++) {
    await loginButton(app).tap()
    await pictureHasCome()
  }
  await passwordField(app).fill('demo1234')
  await loginButton(app).tap()
  await expect(app.toast('请输入图片验证码')).toBeVisible()

  const answerField = app.top.getByPlaceholder('点击验证码可更换')
  const address = await captcha(app).getAttribute('src')
  // The random number at the end makes each address a new one, so a tap gets a new picture and not
  // a cached one.
  expect(address).toMatch(/\/fmxLogin\/getValidateCode\?username=demo&0\.\d+$/)
  // Any answer will do: it is there to be cleared when the picture changes.
  await answerField.fill('0000')
  await pictureHasCome()
  await captcha(app).tap()
  await expect(captcha(app)).not.toHaveAttribute('src', address!)
  await pictureHasCome()
  await expect(answerField).toHaveValue('')

  // Asked only now that the last picture has come, as an earlier code would no longer hold.
  const { code } = await (await app.page.request.get('/demo/captcha?username=demo')).json()
  await answerField.fill(code)
  await loginButton(app).tap()
  await expect(app.page).toHaveURL(/pages\/index\/index$/)
})

test('when the rights do not load, nobody keeps those of the user before, and the next start asks again', async ({
  app,
}) => {
  // Opened without `null`, so a user before `clerk` has left rights behind.
  await app.open('pages/login/login')
  await app.next('/main/menus', { code: 500, message: '权限加载失败' })
  await nameField(app).fill('clerk')
  await passwordField(app).fill('demo1234')
  await app.top.getByRole('checkbox').tap()
  await loginButton(app).tap()
  await expect(app.toast('权限加载失败')).toBeVisible()
  // The name is still in its field, so the page was not left.
  await expect(nameField(app)).toHaveValue('clerk')
  // What is stored must be the emptied state, with no rights and no role of an administrator.
  expect(await app.stored('userInfoStore')).toMatchObject({
    permissons: [],
    profile: { role: [{ adminRole: 0 }] },
  })
  // A fresh start loads the menus again, and this time the failure is used up.
  await app.page.goto('/')
  await expect(app.top.getByText('待排车辆')).toBeVisible()
})

test('both agreements can be read without losing what was typed', async ({ app }) => {
  await fillIn(app)
  for (const [link, heading] of [
    ['《澜帆服务协议》', '澜帆服务协议'],
    ['《隐私政策》', '澜帆车管家隐私政策'],
  ] as const) {
    await app.top.getByRole('button', { name: link }).tap()
    await expect(
      app.top.frameLocator('iframe').getByRole('heading', { name: heading, exact: true }),
    ).toBeVisible()
    await app.top.getByRole('button', { name: '返回' }).tap()
    // The form stays beneath the agreement and is not built anew.
    await expect(passwordField(app)).toHaveValue('demo1234')
  }
})

test('five quick taps on the title open the environment switch', async ({ app }) => {
  await app.open('pages/login/login', null)
  const title = app.top.getByText('欢迎登录')
  const dialog = app.page.getByRole('dialog')
  // All within the second that counts, however busy the machine is.
  await title.evaluate((element: HTMLElement) => Array.from({ length: 5 }, () => element.click()))
  await expect(dialog.getByRole('radio', { name: 'prod' })).toBeChecked()
  await dialog.getByRole('radio', { name: 'test', exact: true }).tap()
  await dialog.getByPlaceholder('请输入').fill('nope1234')
  await dialog.getByRole('button', { name: '确认' }).tap()
  await expect(app.toast('密码错误')).toBeVisible()
  // A wrong password must leave the stored environment alone.
  expect(await app.stored('env_v')).toBeNull()

  await dialog.getByPlaceholder('请输入').fill('demo1234')
  await dialog.getByRole('button', { name: '确认' }).tap()
  await expect(app.toast('环境切换成功')).toBeVisible()
  expect(await app.stored('env_v')).toBe('test')
  await nameField(app).fill('demo')
  await passwordField(app).fill('demo1234')
  await app.top.getByRole('checkbox').tap()
  // The wait begins before the tap, or the request could be missed. Its path shows that the choice
  // holds at once, with no restart between.
  const request = app.page.waitForRequest(/\/test\/api\/fmxLogin\/login$/)
  await loginButton(app).tap()
  await request
})

test('Tab leads from the login name to the password', async ({ app }) => {
  await app.open('pages/login/login', null)
  await nameField(app).fill('demo')
  await nameField(app).press('Tab')
  await expect(passwordField(app)).toBeFocused()
})
