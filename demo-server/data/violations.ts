import { day, readTime, timeText } from '../core/clock'
import type { Basics } from './basics'
import { firstViolation } from './logs'
import { createRandom } from './random'
import { recordCode } from './workshop-visits'

export interface Violation {
  id: number
  violantionCode: string
  eventStatus: number
  carId: number
  siteId: number
  orderId?: number
  eventTime: string
  eventCityName: string
  eventAddress: string
  eventContent: string
  eventScore: number
  eventAmount: number
  handleType: number
  handleAmount?: number
  staffId?: number
  violationFeeState: number
  urgePayStatus: number
  /** Values of the dictionary "violation_label_type", joined by ",". */
  violationLabelIds?: string
  createTime: string
}

const offences = [
  ['文一西路与古墩路交叉口', '违反禁止标线指示', 1, 200],
  ['延安路武林广场段', '违反规定停放车辆', 0, 150],
  ['机场高速K12+300', '超过规定时速20%以上未达50%', 6, 200],
  ['江南大道与江陵路交叉口', '不按导向车道行驶', 0, 100],
] as const

/** Some customers of the last weeks were caught, a few of them more than once. The newest first. */
export function createViolations({ now, orders }: Basics) {
  const random = createRandom('violations')
  const recent = orders.filter(
    ({ actualStartTime, actualEndTime }) =>
      actualStartTime &&
      actualStartTime < timeText(now - 3 * day) &&
      (actualEndTime ?? timeText(now)) > timeText(now - 30 * day),
  )
  const caught = [
    ...recent.filter(({ kind }) => kind === 2).slice(0, 4),
    ...recent
      .filter(({ kind }) => kind === 1)
      .filter((_, index) => index % 9 === 0)
      .slice(0, 8),
  ].flatMap((order, index) => (index % 4 ? [order] : [order, order, order]))

  return caught
    .map((order, index): Violation => {
      const use = order.carUses[order.carUses.length - 1]!
      const from = Math.max(readTime(use.useStartTime!), now - 30 * day)
      const to = Math.min(use.useEndTime ? readTime(use.useEndTime) : now, now - 2 * day)
      const time = from + ((to - from) * random.between(10, 90)) / 100
      const [eventAddress, eventContent, eventScore, eventAmount] = offences[index % offences.length]!
      const eventStatus = [0, 0, 1, 0, 1, 1, 3][index % 7]!
      const handleType = index % 3 === 2 ? 2 : 1
      const record = { id: firstViolation + index, createTime: timeText(time + day) }
      return {
        ...record,
        violantionCode: recordCode('WZ', record),
        eventStatus,
        carId: use.carId,
        siteId: order.siteId,
        orderId: order.id,
        eventTime: timeText(time),
        eventCityName: '杭州市',
        eventAddress,
        eventContent,
        eventScore,
        eventAmount,
        handleType,
        handleAmount: handleType === 1 ? 50 + eventScore * 50 : undefined,
        staffId: order.giveStaffId,
        violationFeeState: eventStatus === 1 ? 1 : 0,
        urgePayStatus: index % 5 ? 0 : 1,
        violationLabelIds: index % 3 ? undefined : '2',
      }
    })
    .sort((a, b) => b.eventTime.localeCompare(a.eventTime))
}
