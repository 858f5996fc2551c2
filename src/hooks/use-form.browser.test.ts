import { defineComponent, h, reactive, ref } from 'vue'
import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { chooseFiles } from '../../testing/choose-files'
import { signIn } from '../../testing/demo'
import { holdTransfer } from '../../testing/hold'
import { mount } from '../../testing/mount'
import { emitEvent } from '@/platform/events'
import { feedback } from '@/platform/feedback'
import { backPage, openPage, openPages, topPage } from '@/platform/pages'
import { backFrom } from '@/utils/page-exit'
import UploadFile from '../components/upload-file/index.vue'
import VeCard from '../vehicle-ui/components/card/card.vue'
import VeFormItem from '../vehicle-ui/components/form-item/form-item.vue'
import VeForm from '../vehicle-ui/components/form/form.vue'
import { useForm } from './use-form'
import { useRecord } from './use-record'

type Request = () => Promise<{ result: { site: string } }> | undefined
const refusal = { statusCode: 200, data: { code: 500 } }

/** A repair's form: its one required row lies far down, in a card that is folded. */
async function mountForm(request: Request) {
  const model = reactive({ site: '', fileId: '' })
  const send = vi.fn(async () => ({ ...model }))
  const setUp = () => {
    const repair = useRecord(request, {
      reloadOn: 'loadData',
      reloadOnShow: true,
      onLoad: ({ site }) => (model.site = site),
    })
    const formRef = ref<InstanceType<typeof VeForm>>()
    return { repair, formRef, ...useForm(formRef, send, { needs: repair }) }
  }
  let form!: ReturnType<typeof setUp>
  const rules = { site: { required: true, message: '请输入维修厂' } }
  const mounted = await mount(
    defineComponent(() => {
      form = setUp()
      return () =>
        h(VeForm, { ref: form.formRef, model, rules }, () => [
          h(UploadFile, { fileId: model.fileId, 'onUpdate:fileId': (id: string) => (model.fileId = id) }),
          h('div', { style: 'height: 2000px' }),
          h(VeCard, { title: '维修信息', fold: true, initFold: false }, () =>
            h(VeFormItem, { prop: 'site' }),
          ),
        ])
    }),
  )
  await signIn()
  return { ...form, ...mounted, model, send }
}

test('a new record: an error is unfolded and scrolled to, and a double tap sends once', async () => {
  const { submit, send, model } = await mountForm(() => undefined)
  await submit()
  expect(send).not.toHaveBeenCalled()
  await expect.element(page.getByText('请输入维修厂')).toBeInViewport()

  model.site = '城东汽修'
  await Promise.all([submit(), submit()])
  expect(send).toHaveBeenCalledOnce()
})

test('while the record is missing the button asks for it again and sends nothing', async () => {
  const request = vi.fn<Request>().mockRejectedValueOnce(refusal)
  const { submit, send, repair, model } = await mountForm(request)
  await expect.poll(() => repair.loading).toBe(false)
  model.site = '手填的'
  request.mockResolvedValue({ result: { site: '城东汽修' } })
  await submit()
  expect(send).not.toHaveBeenCalled()
  await submit()
  expect(send).toHaveLastResolvedWith({ site: '城东汽修', fileId: '' })
})

test('the record reloads on its event and on return; a late or failed answer changes nothing', async () => {
  let answerLate!: (answer: { result: { site: string } }) => void
  const request = vi
    .fn<Request>()
    .mockReturnValueOnce(new Promise((resolve) => (answerLate = resolve)))
    .mockResolvedValueOnce({ result: { site: '新' } })
    .mockRejectedValue(refusal)
  const { repair } = await mountForm(request)
  expect(request).toHaveBeenCalledOnce()
  emitEvent('loadData')
  await expect.poll(() => repair.record?.site).toBe('新')
  answerLate({ result: { site: '旧' } })

  await openPage('/pages/utils/logs')
  await backPage()
  await expect.poll(() => repair.loading).toBe(false)
  expect(request).toHaveBeenCalledTimes(3)
  expect(repair).toMatchObject({ record: { site: '新' }, missing: false })
})

test('a record has failed only between a refusal and the next try', async () => {
  const request = vi
    .fn<Request>()
    .mockRejectedValueOnce(refusal)
    .mockResolvedValue({ result: { site: '城东汽修' } })
  const { repair } = await mountForm(request)
  await expect.poll(() => repair.failed).toBe(true)

  const retry = repair.reload()
  expect(repair.failed).toBe(false)
  await retry
  expect(repair).toMatchObject({ record: { site: '城东汽修' }, failed: false })
})

test('nothing is sent while a file is on its way', async () => {
  const { submit, send, model } = await mountForm(() => undefined)
  model.site = '城东汽修'
  const upload = holdTransfer()
  chooseFiles(new File(['x'], '凭证.jpg', { type: 'image/jpeg' }))
  await page.getByText('请选择', { exact: true }).click()
  await page.getByRole('button', { name: '图片' }).click()
  await upload.begun()
  await submit()
  expect(send).not.toHaveBeenCalled()
  expect(feedback.toast?.title).toBe('文件正在上传，请稍候')

  await upload.release()
  await expect.poll(() => model.fileId).not.toBe('')
  await submit()
  expect(send).toHaveBeenCalledOnce()
})

test('a page that the user has left takes no other with it; a covered one takes its cover', async () => {
  await mountForm(() => undefined)
  await openPage('/pages/utils/logs')
  const list = topPage()!
  await openPage('/pages/utils/logs')
  const form = topPage()!
  await backPage()
  await backFrom(form)
  expect(topPage()).toBe(list)

  await openPage('/pages/utils/logs')
  await backFrom(list)
  expect(openPages()).toHaveLength(1)
})
