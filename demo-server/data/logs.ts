import type { OperateLog } from '../../src/api/biz-operate-log'
import { day, hour, midnight, timeText } from '../core/clock'
import type { Violation } from './violations'

/** One step in the history of a record: `bizType` tells its kind (5 a violation). */
export type BizLog = OperateLog & { bizType: number; bizId: number }

/** Violations are numbered from here on. */
export const firstViolation = 730001

const steps: [node: string, userName: string, changes: string[]][] = [
  ['新增违章', '林晓岚', []],
  ['编辑违章', '林晓岚', ['违章地点：由【文一路】变更为【文一西路】', '罚款金额：由【100】变更为【200】']],
  ['添加标签', '唐伟东', ['违章标签：已联系客户']],
  ['催缴', '唐伟东', ['已向承租人发送催缴短信']],
]

/** How a violation was entered and reminded, the newest step first. */
function historyOf({ id: bizId, createTime, urgeList = [] }: Violation): BizLog[] {
  const reminders = urgeList.map((note) => ({
    node: '催缴',
    userName: note.createUserName,
    contentList: [`催缴说明：${note.description}`],
    operateTime: note.createTime,
  }))
  const entered = { node: '新增违章', userName: '林晓岚', contentList: [], operateTime: createTime }
  return [...reminders, entered].map((step, index) => ({
    ...step,
    id: bizId * 100 + index,
    bizType: 5,
    bizId,
  }))
}

/** The first violation has been gone over again and again. */
export function createLogs(now: number, violations: Violation[]) {
  const log = (bizId: number, index: number): BizLog => {
    const [node, userName, contentList] = steps[index ? ((index - 1) % 3) + 1 : 0]!
    const workday = midnight(now) - (12 - index) * day
    const operateTime = timeText(workday + 9 * hour + ((index * 9341) % (8 * 3600)) * 1000)
    return { id: bizId * 100 + index, bizType: 5, bizId, node, userName, contentList, operateTime }
  }
  const history = Array.from({ length: 12 }, (_, index) => log(firstViolation, index)).reverse()
  return [...history, ...violations.filter(({ id }) => id !== firstViolation).flatMap(historyOf)]
}
