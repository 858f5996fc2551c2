import type {
  CostAccount,
  CostCheckFlow,
  CostCheckFlowStep,
  CostDocument,
  CostForm,
  CostFormLine,
} from '@/api/cost'
import { sumMoney } from '@/utils'
import { timeText } from '@/utils/time-text'
import { rowRules, type FormRules } from '@/vehicle-ui/components/form/rules'

/** Both texts in one, or a dash if there is neither. */
export const joined = (first?: string | null, second?: string | null) =>
  `${first ?? ''}${second ?? ''}` || '-'

export const newFeeLine = (): CostFormLine => ({
  amount: '',
  item: '',
  itemName: '',
  occurTime: timeText(),
  fileIdList: [],
  carId: '',
  carModel: '-',
})

export const newCostForm = (): CostForm => ({
  refCostType: 1,
  workInfo: '-',
  memberInfo: '-',
  feeOrgName: '-',
  amount: 0,
  feeAmount: 0,
  ifOpenCheck: 0,
  feeList: [newFeeLine()],
})

export const formOfDocument = (cost: CostDocument): CostForm => ({
  ...cost,
  feeList: cost.feeList?.length
    ? cost.feeList.map((line) => ({ ...line, occurTime: line.occurTime && timeText(line.occurTime) }))
    : [newFeeLine()],
  workInfo: joined(cost.businessTypeName, cost.businessCode),
  memberInfo: joined(cost.memberName, cost.memberPhone),
  loginUserId: cost.applyStaffId,
})

export const totalOf = (lines: CostFormLine[]) => sumMoney(lines.map(({ amount }) => amount))

export const noAccount: CostAccount = {
  collectBackId: '',
  collectInExpWay: '',
  collectInExpWayName: '',
  collectCard: '',
  collectBackName: '',
}

/** The flow's steps without approvers. A flow without posts has one step, which anyone may take. */
export const postsOf = ({ flowList }: CostCheckFlow): CostCheckFlowStep[] =>
  flowList?.length ? flowList.map(({ post, postName }) => ({ post, postName })) : [{}]

/** A document that is applied for again keeps its approvers only while the flow is the one it went through. */
export function stepsToApplyAgain(old: CostCheckFlowStep[] | null | undefined, flow: CostCheckFlow) {
  const posts = postsOf(flow)
  const text = (steps: CostCheckFlowStep[]) =>
    JSON.stringify(steps.map(({ post, postName }) => [post, postName]))
  return flow.ifOpen && old && text(old) === text(posts) ? old : posts
}

const pick = { required: true, message: '请选择' }

/** Only the rows that are on the page are checked: those of another link or payee are not. */
export const costRules = ({ feeList }: CostForm): FormRules => ({
  ...Object.fromEntries(
    [
      ...['refCostType', 'workType', 'workId', 'businessType', 'businessId', 'feeOrgId'],
      ...['collectType', 'collectId', 'collectCard'],
    ].map((field) => [field, pick]),
  ),
  ...rowRules('feeList', feeList, {
    amount: pick,
    item: pick,
    occurTime: pick,
    fileIdList: { required: true, message: '请上传' },
  }),
})
