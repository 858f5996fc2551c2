/*
 * Breaks off one upload and checks that the same document can be chosen again and confirmed.
 */
import { expect, test } from './support/app'

test('a document whose upload broke off is chosen again', async ({ app, page }) => {
  const policy = { name: '保单 2024.pdf', mimeType: 'application/pdf', buffer: Buffer.from('%PDF') }
  const choose = async () => {
    // Listening begins before the tap, since the chooser's event isn't repeated for a late
    // listener.
    const chooser = page.waitForEvent('filechooser')
    await app.top.getByRole('button', { name: '请选择' }).tap()
    await (await chooser).setFiles(policy)
  }
  await app.open(`pages/utils/uploadFile?fileIndex=2&fileTypes=${encodeURIComponent('["pdf"]')}`)
  await app.next('/uploadFile/commonUpload', { drop: true })
  await choose()
  await expect(app.toast('上传失败')).toBeVisible()
  await choose()
  await expect(app.top.getByText(policy.name)).toBeVisible()
  await app.top.getByRole('button', { name: '确认' }).tap()
  await expect(page).toHaveURL(/pages\/index\/index$/)
})
