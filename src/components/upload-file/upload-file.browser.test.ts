/*
 * Runs two upload fields against the demo server, through the photo path and through the separate
 * document page. `mountFields` signs in, then binds both fields to a reactive list, so the tests
 * can compare what a field shows with what it wrote back. Held transfers and prepared server
 * answers fix the moment at which an upload fails, progresses or ends.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { defineComponent, h, reactive } from 'vue'
import { chooseFiles } from '../../../testing/choose-files'
import { next, signIn } from '../../../testing/demo'
import { holdTransfer } from '../../../testing/hold'
import { mount } from '../../../testing/mount'
import { told } from '../../../testing/told'
import UploadFile from './index.vue'

const uploading = '/uploadFile/commonUpload'
/**
 * The space and the plus sign must survive the upload, since the name is later compared unchanged.
 */
const policy = new File(['%PDF'], '交强险 保单+附件.pdf')

afterEach(() => vi.restoreAllMocks())

/** Two policies of a vehicle: both fields have the same index. */
async function mountFields() {
  await mount(defineComponent(() => () => h('div')))
  await signIn()
  // Reactive, so that an update from a field renders it again with its new name, and a test can
  // bind a file by assignment.
  const files = reactive([
    { fileId: '', fileName: '' },
    { fileId: '', fileName: '' },
  ])
  const changed = vi.fn()
  const { element } = await mount(
    defineComponent(
      () => () =>
        files.map((file) =>
          h(UploadFile, {
            ...file,
            fileIndex: 2,
            fileTypes: ['pdf', 'jpg'],
            'onUpdate:fileId': (id: string) => (file.fileId = id),
            'onUpdate:fileName': (name: string) => (file.fileName = name),
            onChange: changed,
          }),
        ),
    ),
  )
  const fields = [...element.querySelectorAll<HTMLElement>('.upload-file [role=button]')]
  return { files, fields, changed }
}

const confirm = page.getByRole('button', { name: '确认' })

test('a document is uploaded on its page and comes back to the field that asked, also after a lost connection', async () => {
  const { files, fields, changed } = await mountFields()
  await userEvent.click(fields[0]!)
  await page.getByRole('button', { name: '文件（ pdf 、jpg ）' }).click()
  await expect.element(page.getByText('支持 pdf、jpg')).toBeVisible()
  // The fields carry the same words, so the row of the upload page is taken as the last match.
  const row = page.getByRole('button', { name: '请选择' }).last()

  // Applies to the next upload only: the connection drops, and the same row can then be used for
  // another try.
  await next(uploading, { drop: true })
  chooseFiles(policy)
  await row.click()
  await told('上传失败')

  const upload = holdTransfer()
  chooseFiles(policy)
  await row.click()
  const transfer = await upload.begun()
  await expect.element(page.getByText('正在上传', { exact: true })).toBeVisible()
  // One of two bytes sent, hence the 50% expected next.
  transfer.upload.dispatchEvent(new ProgressEvent('progress', { loaded: 1, total: 2 }))
  // The click is sent straight to the element, without the checks of a simulated user click.
  // Confirming during the upload must hand nothing back, as the empty `fileId` below shows.
  await expect.element(page.getByText('正在上传50%')).toBeVisible()
  ;(confirm.element() as HTMLElement).click()
  await upload.release()
  await expect.element(page.getByText(policy.name)).toBeVisible()
  expect(files[0]!.fileId).toBe('')

  await confirm.click()
  await expect.element(fields[0]!).toHaveTextContent(policy.name)
  expect(files[0]).toEqual({ fileId: expect.stringMatching(/^\d+$/), fileName: policy.name })
  // The second field shares the index, so an answer matched by index alone would have filled it
  // too.
  expect(files[1]).toEqual({ fileId: '', fileName: '' })
  expect(changed).toHaveBeenCalledOnce()

  // The button inside the field removes the file: id and name are both emptied.
  await userEvent.click(fields[0]!.querySelector('button')!)
  expect(files[0]).toEqual({ fileId: '', fileName: '' })
  await expect.element(fields[0]!).toHaveTextContent('请选择')
})

test('a photo that failed is sent again with a tap, which opens nothing', async () => {
  const { files, fields } = await mountFields()
  await next(uploading, { code: 500, message: '文件过大' })
  await userEvent.click(fields[1]!)
  chooseFiles(new File(['<svg xmlns="http://www.w3.org/2000/svg"/>'], '保单.svg', { type: 'image/svg+xml' }))
  await page.getByRole('button', { name: '图片' }).click()
  // The retry lies inside the field, whose own tap opens the choice of upload type. The last
  // assertion checks that this choice did not appear.
  await page.getByText('上传失败，重试').click()
  await expect.element(fields[1]!).toHaveTextContent('保单.svg')
  expect(files[1]!.fileName).toBe('保单.svg')
  await expect.element(page.getByText('请选择上传类型')).not.toBeInTheDocument()
})

test('a document that is chosen while a photo still goes up takes its place', async () => {
  const { files, fields } = await mountFields()
  // Holding the photo keeps its upload unfinished while the document is chosen, uploaded and
  // confirmed.
  const photo = holdTransfer()
  await userEvent.click(fields[0]!)
  chooseFiles(new File(['<svg xmlns="http://www.w3.org/2000/svg"/>'], '保单.svg', { type: 'image/svg+xml' }))
  await page.getByRole('button', { name: '图片' }).click()
  await photo.begun()
  await userEvent.click(fields[0]!)
  await page.getByRole('button', { name: '文件（ pdf 、jpg ）' }).click()
  chooseFiles(policy)
  await page.getByRole('button', { name: '请选择' }).last().click()
  await expect.element(page.getByText(policy.name)).toBeVisible()
  await confirm.click()
  await expect.element(fields[0]!).toHaveTextContent(policy.name)
  // The photo's answer comes last, yet it must not replace the newer document or leave the field
  // in its uploading state.
  await photo.release()
  await expect.element(fields[0]!).not.toHaveTextContent('正在上传')
  expect(files[0]!.fileName).toBe(policy.name)
})

test('a bound file shows its name, and nothing once it is unbound', async () => {
  const { files, fields } = await mountFields()
  // Only the id is bound and `fileName` stays empty, so the field has to find the name by the id.
  files[0]!.fileId = '880014'
  await expect.element(fields[0]!).toHaveTextContent('交强险保单.pdf')
  files[0]!.fileId = ''
  await expect.element(fields[0]!).toHaveTextContent('请选择')
})
