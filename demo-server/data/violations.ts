/*
 * Makes up traffic violations that fit the rentals already in the books. createViolations picks
 * orders, repeats some of them, and places an offence within the last car use of each. The random
 * draw decides only the moment; status, offence and handling follow from the index, in cycles of
 * different lengths, so that they mix. Records are numbered before the final sort, so ids don't
 * follow the event times.
 */
import { day, hour, readTime, timeText } from '../core/clock'
import type { Basics } from './basics'
import { fileIds } from './files'
import { firstViolation } from './logs'
import type { Names } from './names'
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
  eventCityCode?: string
  eventAddress?: string
  eventContent?: string
  eventScore?: number
  eventAmount?: number
  violationParty: number
  handleType: number
  specificHandleWay?: number
  handleAmount?: number
  handleRealCost?: number
  violationChargeType?: number
  violationDepositType?: number
  staffId?: number
  violationFeeState: number
  cooperateHandleState: number
  /** The reminders, the newest first. */
  urgeList?: { id: number; description: string; createUserName: string; createTime: string }[]
  /** Values of the dictionary "violation_label_type", joined by ",". */
  violationLabelIds?: string
  remark?: string
  fileIdList?: string[]
  driveLicenseRecordList?: {
    driveLicenseUseState: number
    driveLicenseUseTime?: string
    depositState?: number
    depositAmount?: number
    fileIdList: string[]
  }[]
  /** When the lessee was told by a text message. */
  smsSendTime?: string
  createTime: string
}

export const violationNames: Record<'statuses' | 'reminders' | 'handlers' | 'feeStates' | 'parties', Names> =
  {
    statuses: { 0: '未处理', 1: '已处理', 3: '已关闭' },
    reminders: { 0: '待催缴', 1: '已催缴' },
    handlers: { 1: '租车公司', 2: '客户处理', 3: '员工处理' },
    feeStates: { 0: '未结算', 1: '已结算', 2: '部分结算' },
    parties: { 0: '客户', 1: '员工' },
  }

/**
 * The first text gets the higher id and a time six hours after `firstTime`, the second `firstTime`
 * itself, which puts the newest first.
 */
const reminders = (firstTime: number) =>
  ['客户答应周五处理', '已电话通知'].map((description, index) => ({
    id: 2 - index,
    description,
    createUserName: '唐伟东',
    createTime: timeText(firstTime + (1 - index) * 6 * hour),
  }))

const licenceLent = (time: number) => ({
  driveLicenseUseState: 1,
  driveLicenseUseTime: timeText(time),
  depositState: 1,
  depositAmount: 500,
  fileIdList: [fileIds.receipt],
})

/**
 * Place, offence, penalty points and fine. The points also set the fees where the company handles
 * the matter: 6 points give 50 + 6 * 50 = 350 charged and 30 + 6 * 40 = 270 spent.
 */
const offences = [
  ['文一西路与古墩路交叉口', '违反禁止标线指示', 1, 200],
  ['延安路武林广场段', '违反规定停放车辆', 0, 150],
  ['机场高速K12+300', '超过规定时速20%以上未达50%', 6, 200],
  ['江南大道与江陵路交叉口', '不按导向车道行驶', 0, 100],
] as const

/** Some customers of the last weeks were caught, a few of them more than once. The newest first. */
export function createViolations({ now, orders }: Basics) {
  const random = createRandom('violations')
  // Handed over more than three days ago, and still out or back within the last thirty. Time texts
  // are compared as strings; a rental without an end counts as ending now.
  const recent = orders.filter(
    ({ actualStartTime, actualEndTime }) =>
      actualStartTime &&
      actualStartTime < timeText(now - 3 * day) &&
      (actualEndTime ?? timeText(now)) > timeText(now - 30 * day),
  )
  // Up to four long rentals, then every ninth short one, eight at most. Each fourth of these, from
  // the first on, is taken three times: twelve orders give 9 + 3 * 3 = 18 violations.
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
      // Ending two days before now leaves room for what follows an offence: its newest reminder
      // comes 24 + 1 + 6 = 31 hours later.
      const to = Math.min(use.useEndTime ? readTime(use.useEndTime) : now, now - 2 * day)
      const time = from + ((to - from) * random.between(10, 90)) / 100
      const [eventAddress, eventContent, eventScore, eventAmount] = offences[index % offences.length]!
      // Seven states against four offences: the same pair returns only after 28 records.
      const eventStatus = [0, 0, 1, 0, 1, 1, 3][index % 7]!
      const handleType = index % 3 === 2 ? 2 : 1
      // Id and creation time come first because the code is derived from both.
      const record = { id: firstViolation + index, createTime: timeText(time + day) }
      return {
        ...record,
        violantionCode: recordCode('WZ', record),
        eventStatus,
        carId: use.carId,
        siteId: order.siteId,
        orderId: order.id,
        eventTime: timeText(time),
        eventCityCode: '330100',
        eventAddress,
        eventContent,
        eventScore,
        eventAmount,
        handleType,
        violationParty: 0,
        ...(handleType === 1
          ? { specificHandleWay: 2, handleAmount: 50 + eventScore * 50, handleRealCost: 30 + eventScore * 40 }
          : { driveLicenseRecordList: [licenceLent(time + day + hour)] }),
        violationChargeType: 7,
        violationDepositType: 2,
        fileIdList: eventStatus === 1 ? [fileIds.receipt] : [],
        smsSendTime: record.createTime,
        staffId: order.giveStaffId,
        violationFeeState: eventStatus === 1 ? 1 : 0,
        urgeList: index % 5 ? undefined : reminders(time + day + hour),
        cooperateHandleState: index % 10 ? 1 : 0,
        violationLabelIds: index % 3 ? undefined : '2',
      }
    })
    .sort((a, b) => b.eventTime.localeCompare(a.eventTime))
}
