import type { OrderRecord } from '@/api/order-kinds'
import { handOverRules } from '@/components/hand-over/hand-over'
import { leaseRules } from '@/components/order/lease/lease'
import { lesseeRules } from '@/components/order/order-member-card/rules'
import { missingPapers } from '@/components/order/order-member-card/use-lessee'
import type { FoldGroup } from '@/hooks/use-fold'
import { isTiexingMaintained } from '@/utils/channel-order'
import type { FormRules } from '@/vehicle-ui/components/form/rules'
import { shortNames, type SideNames } from './hand-over-sides'
import { editPhase, type EditForm, type OrderEdit } from './edit-form'

/** 铁行 wants a car, proof of each hand-over and, once the car is out, the lessee's papers. */
function proofRules(order: OrderRecord, form: EditForm): FormRules {
  const photos = (ofPlatform?: string[] | null) => (ofPlatform?.length ? [] : (['fileIds'] as const))
  const missing = missingPapers(form)
  const isOut = editPhase(order.orderStatus) !== 'notStarted'
  return {
    carLicenseNo: { required: true, message: '请选择车牌号' },
    ...handOverRules('交车', shortNames.give, [
      'gaugeFileIds',
      ...photos(order.giveCarInfoDto?.giveOtaFileUrls),
    ]),
    ...handOverRules('还车', shortNames.return, [
      'gaugeFileIds',
      ...photos(order.returnCarInfoDto?.returnOtaFileUrls),
    ]),
    // These two rows hold no value of their own.
    driverFile: { required: isOut && missing.driver, message: '请完善驾驶证' },
    idCardFile: { required: isOut && missing.idCard, message: '请完善身份证' },
  }
}

export const editRules = ({ kind, formNames }: OrderEdit, order: OrderRecord, form: EditForm): FormRules => ({
  ...lesseeRules,
  ...leaseRules(kind.name, form),
  ...handOverRules('交车', formNames.give, ['staffId', 'time']),
  ...handOverRules('还车', formNames.return, ['staffId', 'time']),
  ...(isTiexingMaintained(order) && proofRules(order, form)),
})

/** Every row that has a rule is named, or its card would close over its message. */
export const editFolds = (names: SideNames): FoldGroup[] => [
  { key: 'customer', props: [...Object.keys(lesseeRules), 'driverFile', 'idCardFile'] },
  { key: 'lease', props: ['siteId', 'orderSource', 'timeRange', 'channelType', 'channelOrderCode'] },
  { key: 'platoon', props: [] },
  { key: 'giveCar', props: Object.values(names.give) },
  { key: 'returnCar', props: Object.values(names.return) },
]

/** At first the cards of the order's latest step are open. */
export const foldsAt = (status?: number) => ({
  customer: status !== 200 && status !== 300,
  lease: status !== 200 && status !== 300,
  platoon: editPhase(status) === 'notStarted',
  giveCar: status === 200,
  returnCar: status === 300,
})
