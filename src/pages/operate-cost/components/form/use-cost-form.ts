import { reactive } from 'vue'
import {
  costCheckFlowList,
  costCheckHistory,
  costDetail,
  costDetailForRenew,
  costEdit,
  type CostCheckFlow,
  type CostDocument,
  type CostForm,
} from '@/api/cost'
import { fmxLoginFindUserInfo, type StaffInfo } from '@/api/login'
import type { Id } from '@/api/post'
import { useFormWork } from '@/hooks/use-form-work'
import { useJsonQuery } from '@/hooks/use-json-query'
import { useRecord } from '@/hooks/use-record'
import { ignoreRefusal } from '@/hooks/use-submit'
import { useWhileOpen } from '@/hooks/use-while-open'
import { emitEvent } from '@/platform/events'
import { showToast } from '@/platform/feedback'
import { onPageShow, openPage, usePage } from '@/platform/pages'
import { tellServerFault } from '@/utils/http'
import { backFrom } from '@/utils/page-exit'
import { sameValue } from '@/vehicle-ui/same-value'
import { payees, takeChosenAccount, type PayeeKind } from '../payees'
import { formOfDocument, newCostForm, noAccount, postsOf, stepsToApplyAgain } from './cost-form'
import { linkOfCostParams, linkOfOrderParams, type CostParams, type OrderParams } from './link'
import { useRefCars } from './use-ref-cars'

/** What a reimbursement form and a payment form each have of their own. */
interface CostKind {
  name: string
  /** Sent with every document of the kind. */
  fixed: Partial<CostForm>
  /** The person or company that is paid: the user chooses one of their accounts. */
  payee(form: CostForm): { orderType: PayeeKind; id?: Id | null }
  ofApplicant?(staff: StaffInfo): Partial<CostForm>
  ofDocument?(cost: CostDocument): Partial<CostForm>
}

const titleWords = { new: '新增', edit: '修改', again: '重新申请' }

/** The form of a cost document: a new one, one to change (`id`), or one to apply for again (`type` besides). */
export function useCostForm(kind: CostKind) {
  const page = usePage()
  const whileOpen = useWhileOpen()
  const work = useFormWork()
  const { id, type, routeType, costParams, orderParams } = page.query
  const mode: keyof typeof titleWords = !id ? 'new' : type === 'againType' ? 'again' : 'edit'

  const form = reactive<CostForm>({
    ...newCostForm(),
    id,
    ...(costParams && linkOfCostParams(useJsonQuery<CostParams>('costParams'))),
    ...(orderParams && linkOfOrderParams(useJsonQuery<OrderParams>('orderParams'))),
  })
  const { refCarInfoList, getRefCarInfoList } = useRefCars(form)

  let flow: CostCheckFlow | undefined

  /** A document that is changed keeps the approval under which it was made. */
  function followFlow() {
    if (mode === 'edit') return
    form.ifOpenCheck = flow?.ifOpen ?? 0
    form.checkFlowList = stepsToApplyAgain(stored.record?.checkFlowList, flow ?? {})
  }

  async function loadFlow() {
    flow = (await costCheckFlowList({ type: 1 })).result ?? {}
    followFlow()
    if (mode !== 'new') return
    const { result: lastApprovers } = await costCheckHistory()
    // The user may have chosen some meanwhile.
    if (form.checkFlowList?.some(({ staffId }) => staffId)) return
    form.checkFlowList = lastApprovers?.length ? lastApprovers : postsOf(flow)
  }

  async function loadApplicant() {
    const { result: staff } = await fmxLoginFindUserInfo({})
    if (!staff) return
    Object.assign(form, kind.ofApplicant?.(staff))
    if (!id) form.loginUserId = staff.employeeId
  }

  // A stored document comes last, so that nothing meant for a new form overwrites it.
  const defaults = Promise.all(
    [loadFlow(), loadApplicant()].map((load) => work.during(load).catch(ignoreRefusal)),
  )
  const read = mode === 'again' ? costDetailForRenew : costDetail
  const stored = useRecord(() => (id ? read({ id }).finally(() => defaults) : undefined), { onLoad: fill })

  async function fill(cost: CostDocument) {
    for (const field of Object.keys(form)) Reflect.deleteProperty(form, field)
    Object.assign(form, formOfDocument(cost), kind.ofDocument?.(cost))
    followFlow()
    await Promise.all([getRefCarInfoList(), work.during(dropLostAccount())])
  }

  /** The document's account may have been taken from the payee since. */
  async function dropLostAccount() {
    const { collectBackId } = form
    const { orderType, id } = kind.payee(form)
    if (!id) return
    const { result } = await payees[orderType].detail({ id })
    const exists = result?.backInfoList?.some((account) => sameValue(account.id, collectBackId))
    if (!exists && form.collectBackId === collectBackId) Object.assign(form, noAccount)
  }

  async function chooseAccount() {
    // After a failed load the form may not know yet whose accounts are meant.
    if (!kind.payee(form).id) await whileOpen(loadApplicant()).catch(ignoreRefusal)
    const payee = kind.payee(form)
    if (payee.id)
      await openPage('/pages/operate-cost/bankInfo/list', { ...payee, collectBackId: form.collectBackId })
  }
  onPageShow(() => Object.assign(form, takeChosenAccount()))

  async function send() {
    const renewed = mode === 'again' && ({ id: '', ifReApply: 1 } satisfies Partial<CostForm>)
    const body = { ...form, ...kind.fixed, ...renewed }
    const answer = await costEdit(body).catch(tellServerFault).catch(ignoreRefusal)
    // Without the flow the form has no approvers to offer, and the server may have missed them.
    if (!answer) return flow ? undefined : loadFlow()
    emitEvent('refreshData')
    await backFrom(page, routeType === 'reason' ? 2 : 1)
    if (answer.message) void showToast(answer.message)
  }

  void getRefCarInfoList()
  const title = titleWords[mode] + kind.name
  return reactive({ form, mode, title, stored, refCarInfoList, getRefCarInfoList, chooseAccount, send })
}

export type CostFormState = ReturnType<typeof useCostForm>
