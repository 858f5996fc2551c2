/*
 * Plays the app on a phone, on Android and iOS alike where the behaviour is shared. The helpers
 * bring it to a delivery or to the download sheet of a signed contract; the tests then act through
 * the page and look at two witnesses. One is the stored order, which tells how many files were
 * kept. The other is `phone.done`, the list of what the phone was asked to do, while
 * `phone.refused` holds the rights that it denies.
 */
import { readFileSync } from 'node:fs'
import { expect, type App } from './support/app'
import { button, lastButton, question, row } from './support/controls'
import { dueOrder, enterReadings } from './support/hand-over'
import { test, type PlayedPhone } from './support/played-phone'

async function addPhotos(app: App, source: '拍照' | '从相册选择') {
  await row(app, '交车照片').getByRole('button', { name: '添加照片' }).tap()
  await app.page.getByRole('menuitem', { name: source }).tap()
}
/**
 * A photo is counted by its delete button, so one that is still being uploaded must not be taken
 * for a finished one by its picture.
 */
const photos = (app: App) => row(app, '交车照片').getByRole('button', { name: '删除' })

const addVideo = (app: App) => row(app, '交车视频').getByText('请勿用高像素').tap()
const video = (app: App) => row(app, '交车视频').getByRole('button', { name: '播放视频' })

/** A delivery whose readings are in. */
async function openDelivery(app: App, open: (address: string) => Promise<void>) {
  const order = await dueOrder(app.world, 'short', 'give')
  await open(`pages/order/short-order/give-car?id=${order.id}`)
  await expect(app.top.locator('.fee-pane')).toBeAttached()
  await enterReadings(app, '交车', 12000)
  return {
    // Waits for the success message before it reads the order, as the record changes only with the
    // answer. The numbers come from the last car use and not from the page, so a file that is
    // shown but was not sent would be noticed.
    async finish() {
      await button(app, '完成交车').tap()
      await expect(app.toast('交车成功')).toBeVisible()
      const { carUses } = await app.world.find('shortOrders', { id: order.id, orderStatus: 200 })
      const { giveFileIds, giveVideoFileIds } = carUses.pop()!
      return { photos: giveFileIds!.length, videos: giveVideoFileIds!.length }
    },
  }
}

/**
 * Looks for an order by its contract, one that is signed and has no `payType`, and leaves the
 * sheet with the kinds of download open. The callers tap or close that sheet next.
 */
async function openContracts(app: App, phone: PlayedPhone) {
  const signed = await app.world.read('contracts')
  const { id } = await app.world.find('shortOrders', (order) =>
    signed.some((one) => one.orderId === order.id && !one.payType && one.contractStatus === 3),
  )
  await phone.open(`pages/order/short-order/detail/index?id=${id}&tab=contract&contractIndex=0`)
  await button(app, '下载').first().tap()
}

for (const system of ['android', 'ios'] as const) {
  test.describe(system, () => {
    test.use({ system })

    test('a restart keeps the session; a delivery takes a photo and a video', async ({ app, phone }) => {
      await phone.start()
      await app.top.getByPlaceholder('请输入登录名').fill('demo')
      await app.top.getByPlaceholder('请输入密码').fill('demo1234')
      await app.top.getByRole('checkbox').tap()
      await button(app, '登录').tap()
      await expect(app.page).toHaveURL(/index\/index/)

      // This second start is the restart: nobody signs in again, so the delivery opens only if the
      // session was kept.
      const delivery = await openDelivery(app, (address) => phone.start(address))
      await addPhotos(app, '拍照')
      await expect(photos(app)).toHaveCount(1)
      await addVideo(app)
      await expect(video(app)).toBeVisible()
      expect(await delivery.finish()).toEqual({ photos: 1, videos: 1 })
    })

    test('a document keeps its name, whatever letters that has', async ({ app, phone }) => {
      await phone.open(`pages/utils/uploadFile?fileTypes=${JSON.stringify(['docx'])}`)
      await app.top.getByText('请选择').tap()
      // The name holds spaces, brackets, a plus and Chinese letters, which one encoding or
      // decoding too many would change.
      await expect(app.top.getByText('新建 Word 文档 [1]+2.docx')).toBeVisible()
    })

    test('a contract opens in the viewer and is saved to the album', async ({ app, phone }) => {
      await openContracts(app, phone)
      await lastButton(app, '下载PDF文件').tap()
      // The phone works beside the page, so the list is polled. Comparing all of it also shows
      // that nothing else was asked for.
      await expect.poll(() => phone.done).toEqual(['show %PDF'])
      await lastButton(app, '下载JPG图片(合成长图)').tap()
      await expect(app.toast('已保存至相册')).toBeVisible()
      expect(phone.done).toEqual(['show %PDF', 'save PNG'])
    })

    test('a delivery outlives a refused camera, a cancelled video and slow photos', async ({
      app,
      phone,
    }) => {
      const delivery = await openDelivery(app, (address) => phone.open(address))
      phone.refused.add('camera')
      await addPhotos(app, '拍照')
      await question(app).getByRole('button', { name: '立即设置' }).tap()
      await expect.poll(() => phone.done).toEqual(['settings'])
      // From here on the camera works again; the rest is about uploads.
      phone.refused.clear()

      // The phone can't stop the video, which must neither hold up the photo nor come back.
      const endVideo = await app.hold('/FileTransfer.uploadFile')
      await addVideo(app)
      // With the upload held, Android shows how far it has come and iOS only that it runs.
      await expect(app.top.getByText(system === 'ios' ? '正在上传' : '50%')).toBeVisible()
      await lastButton(app, '取消上传').tap()
      await addPhotos(app, '拍照')
      await expect(photos(app)).toHaveCount(1)
      await expect(app.top.getByText('正在上传中...')).toBeHidden()
      // The cancelled video ends only now, after the photo is in. That it stays away is seen at
      // the end, where the delivery has 0 videos.
      await endVideo()

      // The album has closed, and the phone still makes its photos smaller.
      const endPhotos = await app.hold('/Camera.pickImages')
      await addPhotos(app, '从相册选择')
      // Tapped while the picked photos are still held back: the delivery must not be finished
      // without them.
      await button(app, '完成交车').tap()
      await expect(app.toast('交车成功')).toBeHidden()
      await endPhotos()
      // One photo from the camera and two from the album make three.
      await expect(photos(app)).toHaveCount(3)
      expect(await delivery.finish()).toEqual({ photos: 3, videos: 0 })
    })
  })
}

test('an older Android whose storage is refused says so', async ({ app, phone }) => {
  phone.refused.add('storage')
  await openContracts(app, phone)
  await lastButton(app, '下载JPG图片(合成长图)').tap()
  await expect(app.toast('无相册访问权限，无法下载')).toBeVisible()

  // The right to the storage is still refused, so both ways to a photo end in a question, which
  // can be declined.
  await openDelivery(app, (address) => phone.open(address))
  for (const source of ['拍照', '从相册选择'] as const) {
    await addPhotos(app, source)
    await question(app).getByRole('button', { name: '取消' }).tap()
  }
})

test.describe('with a new web view', () => {
  test.use({ userAgent: 'Mozilla/5.0 (Linux; Android 16) Chrome/150.0.0.0 Mobile' })

  test("no page reaches beneath Android's bars", async ({ app, phone }) => {
    // The check is cut out of the installed package, so it follows an update. If its text can't be
    // found there, the test fails here instead of passing with nothing checked.
    const plugin =
      'node_modules/@capacitor/android/capacitor/src/main/java/com/getcapacitor/plugin/SystemBars.java'
    // What Capacitor asks the page before it lets it.
    const [, question] = /viewportMetaJSFunction = """([^]*?)"""/.exec(readFileSync(plugin, 'utf8'))!
    await phone.start()
    await app.atRest()
    expect(await app.page.evaluate(`;${question}`)).toBe(false)
  })
})

test("Android's back key closes a sheet, leaves a page, and ends the app", async ({ app, phone }) => {
  await openContracts(app, phone)
  const sheet = app.top.getByText('下载PDF文件')
  await expect(sheet).toBeVisible()
  // Three presses, one step each: the sheet closes, the page gives way to the orders, the app
  // ends. The empty list before the third shows that the first two did not end it as well.
  await phone.report('App.backButton')
  await expect(sheet).toBeHidden()
  await phone.report('App.backButton')
  await expect(app.page).toHaveURL(/order\/order/)
  expect(phone.done).toEqual([])
  await phone.report('App.backButton')
  await expect.poll(() => phone.done).toEqual(['exit'])
})
