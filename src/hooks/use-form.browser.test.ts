/*
 * Runs `useForm`, `useFormWork` and `useRecord` together on mounted pages to pin down when a tap
 * on the button may send a form. One helper mounts a form that is filled from a record, the other
 * a form with a lookup and a number field; both replace the sending with a mock that resolves to a
 * copy of the model, so a test can see what would have gone out. The tests hold back, refuse or
 * delay answers and then tap, checking that nothing leaves while the form is incomplete or has
 * changed unseen. The last test covers leaving pages by `backFrom`.
 */
import { defineComponent, h, reactive, ref } from 'vue'
import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { chooseFiles } from '../../testing/choose-files'
import { signIn } from '../../testing/demo'
import { holdTransfer } from '../../testing/hold'
import { mount } from '../../testing/mount'
import { told } from '../../testing/told'
import { emitEvent } from '@/platform/events'
import { feedback } from '@/platform/feedback'
import { backPage, openPage, openPages, topPage } from '@/platform/pages'
import { backFrom } from '@/utils/page-exit'
import UploadFile from '../components/upload-file/index.vue'
import VeCard from '../vehicle-ui/components/card/card.vue'
import VeFormItem from '../vehicle-ui/components/form-item/form-item.vue'
import VeForm from '../vehicle-ui/components/form/form.vue'
import VeInputNumber from '../vehicle-ui/components/input-number/input-number.vue'
import VeInput from '../vehicle-ui/components/input/input.vue'
import { useForm } from './use-form'
import { useFormWork } from './use-form-work'
import { useRecord } from './use-record'

/**
 * Returning undefined instead of a promise stands for a new record: there is nothing to load.
 */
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
      // Loading writes into the same model that the user edits, so a record that comes late
      // overwrites what was typed.
      onLoad: ({ site }) => (model.site = site),
    })
    const formRef = ref<InstanceType<typeof VeForm>>()
    return { repair, formRef, ...useForm(formRef, send, { needs: repair }) }
  }
  // Filled in during the component's setup, because the hooks register with the page and the
  // component's scope; the tests use it once `mount` has resolved.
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
  // Both calls start before the first can finish, so the second meets a submit that is still under
  // way.
  await Promise.all([submit(), submit()])
  expect(send).toHaveBeenCalledOnce()
})

test('while the record is missing the button asks for it again and sends nothing', async () => {
  // Only the request made on mounting is refused; the answer for the retry is set further down,
  // once the failure has settled.
  const request = vi.fn<Request>().mockRejectedValueOnce(refusal)
  const { submit, send, repair, model } = await mountForm(request)
  await expect.poll(() => repair.loading).toBe(false)
  model.site = '手填的'
  request.mockResolvedValue({ result: { site: '城东汽修' } })
  // This tap finds the record missing, so it only reloads: "手填的" is replaced by the loaded "城东汽修".
  // Sending at once would pass on a value that the user has not seen, so it takes the second tap.
  await submit()
  expect(send).not.toHaveBeenCalled()
  await submit()
  expect(send).toHaveLastResolvedWith({ site: '城东汽修', fileId: '' })
})

test('the record reloads on its event and on return; a late or failed answer changes nothing', async () => {
  let answerLate!: (answer: { result: { site: string } }) => void
  // Three answers in order: the first is held back, the second comes at the event, and from the
  // third on requests are refused.
  const request = vi
    .fn<Request>()
    .mockReturnValueOnce(new Promise((resolve) => (answerLate = resolve)))
    .mockResolvedValueOnce({ result: { site: '新' } })
    .mockRejectedValue(refusal)
  const { repair } = await mountForm(request)
  expect(request).toHaveBeenCalledOnce()
  emitEvent('loadData')
  await expect.poll(() => repair.record?.site).toBe('新')
  // The older request answers after the newer one; its "旧" must not replace "新".
  answerLate({ result: { site: '旧' } })

  await openPage('/pages/utils/logs')
  await backPage()
  await expect.poll(() => repair.loading).toBe(false)
  // One request each for mounting, the event and the return to the page. The last was refused, yet
  // the record that had already come still counts as present.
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
  // Read before the retry is awaited: the failure must be cleared as soon as the new request
  // starts.
  expect(repair.failed).toBe(false)
  await retry
  expect(repair).toMatchObject({ record: { site: '城东汽修' }, failed: false })
})

test('nothing is sent while a file is on its way', async () => {
  const { submit, send, model } = await mountForm(() => undefined)
  // With the required field filled, the upload is all that can hold the form back.
  model.site = '城东汽修'
  const upload = holdTransfer()
  chooseFiles(new File(['x'], '凭证.jpg', { type: 'image/jpeg' }))
  await page.getByText('请选择', { exact: true }).click()
  await page.getByRole('button', { name: '图片' }).click()
  // Without this wait the tap could come before the transfer starts and find nothing to wait for.
  await upload.begun()
  await submit()
  expect(send).not.toHaveBeenCalled()
  expect(feedback.toast?.title).toBe('文件正在上传，请稍候')

  await upload.release()
  await expect.poll(() => model.fileId).not.toBe('')
  await submit()
  expect(send).toHaveBeenCalledOnce()
})

/** A phone whose member is looked up when its field is left, a count from 5 to 9, and the button below them. */
async function mountLookup(lookUp: (phone: string) => Promise<unknown>) {
  // The count starts within its limits, so it is not corrected unless a test changes it.
  const model = reactive({ phone: '', name: '', count: 6 as number | string })
  const send = vi.fn(async () => ({ ...model }))
  await mount(
    defineComponent(() => {
      const formRef = ref<InstanceType<typeof VeForm>>()
      const work = useFormWork()
      const { busy, submit } = useForm(formRef, send)
      const findMember = async (phone: string) => {
        // A failed lookup leaves the name as it was. `during` still sees the failure, because it
        // watches the promise itself and not the result of this `catch`. The name is written just
        // after that promise settles; `finishFormWork` lets a timer pass before it goes on, so the
        // rule for the name sees the new value.
        const name = await work.during(lookUp(phone)).catch(() => undefined)
        if (name) model.name = String(name)
      }
      const rules = { name: { required: true, message: '请输入承租人' } }
      return () =>
        h(VeForm, { ref: formRef, model, rules }, () => [
          h(VeInput, {
            modelValue: model.phone,
            placeholder: '电话',
            'onUpdate:modelValue': (phone: string) => (model.phone = phone),
            onBlur: findMember,
          }),
          h(VeInputNumber, {
            modelValue: model.count,
            placeholder: '数量',
            min: 5,
            max: 9,
            'onUpdate:modelValue': (count: number | '') => (model.count = count),
          }),
          h(VeFormItem, { prop: 'name' }),
          h('button', { type: 'button', disabled: busy.value, onClick: submit }, '确认'),
        ])
    }),
  )
  return { model, send, button: page.getByRole('button', { name: '确认' }) }
}

test('the tap that leaves a field waits for what that starts, and sends nothing when it fails', async () => {
  // Each lookup leaves a function here that settles it: with a name it resolves, without one it
  // rejects with status 502, which counts as unanswered.
  const answers: ((name?: string) => void)[] = []
  const { model, send, button } = await mountLookup(
    () =>
      new Promise((resolve, reject) =>
        answers.push((name) => (name ? resolve(name) : reject({ statusCode: 502 }))),
      ),
  )
  await page.getByPlaceholder('电话').fill('13900001234')
  // The click takes the focus from the phone field, so the lookup starts within the very tap that
  // submits.
  await button.click()
  await expect.poll(() => answers).toHaveLength(1)
  expect(send).not.toHaveBeenCalled()
  answers[0]!('王芳')
  await expect.poll(() => send.mock.calls).toHaveLength(1)
  expect(send).toHaveLastResolvedWith({ phone: '13900001234', name: '王芳', count: 6 })

  await page.getByPlaceholder('电话').fill('13900005678')
  await button.click()
  await expect.poll(() => answers).toHaveLength(2)
  // The name from the first lookup is still there and would satisfy the rule, so it is the failed
  // lookup alone that stops this tap.
  answers[1]!()
  // The button stays disabled until the time for a second tap has passed; a click before that
  // would be lost.
  await expect.poll(() => button.element().matches(':disabled')).toBe(false)
  expect(send).toHaveBeenCalledOnce()
  await told('网络异常,请稍后再试')
  model.name = '李雷'
  await button.click()
  await expect.poll(() => send.mock.calls).toHaveLength(2)
})

// The limits are 5 and 9: "3" is raised to 5, "40..5" is no number and empties the field, and
// "7.49" becomes the whole number 7.
test.each([
  ['3', 5],
  ['40..5', ''],
  ['7.49', 7],
])(
  'the tap that turns a typed "%s" into "%s" sends nothing, be it a double one; the next does',
  async (typed, count) => {
    const { model, send, button } = await mountLookup(async () => undefined)
    model.name = '王芳'
    await page.getByPlaceholder('数量').fill(typed)
    // The first click leaves the field and so corrects the number within the same press, which
    // `finishFormWork` compares with the press of the tap. The second click falls into the pause
    // that follows.
    await button.dblClick()
    await expect.poll(() => feedback.toast?.title).toBe('填写内容已自动更正，请核对后再提交')
    expect(send).not.toHaveBeenCalled()
    await button.click()
    await expect.poll(() => send.mock.calls).toHaveLength(1)
    expect(model.count).toBe(count)
  },
)

test('a number that the page has replaced since it was entered is told once; written otherwise, it is the same', async () => {
  const { model, send, button } = await mountLookup(async () => undefined)
  model.name = '王芳'
  await page.getByPlaceholder('数量').fill('7')
  // Leaving the field with 7, a valid entry, corrects nothing, so later differences come from the
  // model.
  await page.getByPlaceholder('电话').click()
  // The comparison is by number and not by text: "7.00" equals the 7 that was entered, so the form
  // is sent without a notice.
  model.count = '7.00'
  await button.click()
  await expect.poll(() => send.mock.calls).toHaveLength(1)

  // Now the number differs from the entry. No press caused this, so it is `tellReplaced`, called
  // after the rules have passed, that stops the tap; having told it once, it lets the next one
  // send.
  model.count = 8
  await button.dblClick()
  await told('填写内容已自动更正，请核对后再提交')
  expect(send).toHaveBeenCalledOnce()
  await button.click()
  await expect.poll(() => send.mock.calls).toHaveLength(2)
})

test('a form takes no input before its record has come, and offers another try', async () => {
  const request = vi.fn<Request>().mockRejectedValueOnce(refusal)
  const { repair, model } = await mountForm(request)
  const choice = () => page.getByText('请选择', { exact: true }).element()
  // `pointer-events` is inherited, so the computed style of this text also shows a lock set on an
  // element around it.
  const takesInput = () => getComputedStyle(choice()).pointerEvents !== 'none'
  expect(takesInput()).toBe(false)
  await expect.poll(() => repair.failed).toBe(true)
  expect(takesInput()).toBe(false)
  request.mockResolvedValue({ result: { site: '城东汽修' } })
  await page.getByText('加载失败，点击重试').click()
  await expect.poll(() => model.site).toBe('城东汽修')
  await expect.poll(takesInput).toBe(true)
})

test('a page that the user has left takes no other with it; a covered one takes its cover', async () => {
  await mountForm(() => undefined)
  await openPage('/pages/utils/logs')
  const list = topPage()!
  await openPage('/pages/utils/logs')
  const form = topPage()!
  await backPage()
  // The form's page is already closed, so this must do nothing; going back blindly would close the
  // list.
  await backFrom(form)
  expect(topPage()).toBe(list)

  await openPage('/pages/utils/logs')
  // The list lies under another page: both close, and the page mounted at the start is the one
  // that remains.
  await backFrom(list)
  expect(openPages()).toHaveLength(1)
})
