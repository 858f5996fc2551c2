import type { OperateLog } from '../../src/api/biz-operate-log'
import { day, hour, midnight, timeText } from '../core/clock'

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

/** The first violation has been gone over again and again, the second only entered. */
export function createLogs(now: number) {
  const log = (bizId: number, index: number): BizLog => {
    const [node, userName, contentList] = steps[index ? ((index - 1) % 3) + 1 : 0]!
    const workday = midnight(now) - (12 - index) * day
    const operateTime = timeText(workday + 9 * hour + ((index * 9341) % (8 * 3600)) * 1000)
    return { id: bizId * 100 + index, bizType: 5, bizId, node, userName, contentList, operateTime }
  }
  const history = Array.from({ length: 12 }, (_, index) => log(firstViolation, index)).reverse()
  return [...history, log(firstViolation + 1, 0)]
}
