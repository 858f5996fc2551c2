/*
 * Drives the text dialog through its exposed `open` and its two visible controls, the text field
 * and the confirm button. `send` and `text` are mocks whose failures and delays decide whether the
 * dialog stays, closes or asks again.
 */
import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { mount } from '../../testing/mount'
import TextDialog from './text-dialog.vue'

const confirm = page.getByRole('button', { name: '确认' })
const field = page.getByRole('textbox')

async function mountDialog() {
  // Vue calls the ref function while mounting, so the variable is set once `mount` has resolved.
  let dialog!: InstanceType<typeof TextDialog>
  await mount(TextDialog, { ref: (instance: typeof dialog) => (dialog = instance) })
  return dialog
}

test('a required text is asked for, and kept until the server agrees', async () => {
  // Only the first call fails; the second returns undefined, which is enough to close the dialog.
  const send = vi.fn().mockRejectedValueOnce({ statusCode: 500 })
  ;(await mountDialog()).open({ title: '拒绝原因', required: '请填写拒绝原因', send })
  await confirm.click()
  await expect.element(page.getByText('请填写拒绝原因')).toBeVisible()
  await field.fill('车辆未到店')
  await confirm.click()
  await confirm.click()
  await expect.element(field).not.toBeInTheDocument()
  // Two calls for three confirmations: the one with the empty field sent nothing.
  expect(send.mock.calls).toEqual([['车辆未到店'], ['车辆未到店']])
})

test('a late answer does not close the dialog that was opened for another record', async () => {
  const dialog = await mountDialog()
  let agree!: () => void
  // The promise stays open until `agree` is called, and `agree` exists only after the confirmation
  // has called `send`.
  dialog.open({ title: '修改备注', send: () => new Promise<void>((resolve) => (agree = resolve)) })
  await confirm.click()
  await page.getByRole('button', { name: '关闭' }).click()
  const send = vi.fn()
  dialog.open({ title: '修改备注', text: '第二条', send })
  // The first record's answer arrives while the second dialog is open. Had it closed that dialog,
  // the next confirmation could not send its text.
  agree()
  await confirm.click()
  await expect.poll(() => send).toHaveBeenCalledWith('第二条')
})

test('a text that is asked for can be changed once it has come, and else be asked for again', async () => {
  const text = vi.fn().mockRejectedValueOnce({ statusCode: 500 }).mockResolvedValue('已换')
  const send = vi.fn()
  ;(await mountDialog()).open({ title: '修改备注', text, send })
  await page.getByText('加载失败，点击重试').click()
  await expect.element(field).toHaveValue('已换')
  await field.fill('已换，客户满意')
  await confirm.click()
  await expect.poll(() => send.mock.calls).toEqual([['已换，客户满意']])
})
