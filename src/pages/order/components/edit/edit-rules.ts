import type { OrderRecord } from '@/api/order-kinds'
import type { Side } from '@/components/hand-over/field-names'
import { handOverRules } from '@/components/hand-over/hand-over'
import { leaseRules } from '@/components/order/lease/lease'
import { lesseeRules } from '@/components/order/order-member-card/rules'
import { missingPapers } from '@/components/order/order-member-card/use-lessee'
import { isOrderState } from '@/config/order-codes'
import type { FoldGroup } from '@/hooks/use-fold'
import { isTiexingMaintained } from '@/utils/channel-order'
import type { FormRules } from '@/vehicle-ui/components/form/rules'
import { editPhase, type EditForm, type OrderEdit } from './edit-form'

/** 铁行 wants a car, proof of each hand-over and, once the car is out, the lessee's papers. */
function proofRules(order: OrderRecord, form: EditForm): FormRules {
  const photos = (ofPlatform?: string[] | null) => (ofPlatform?.length ? [] : (['fileIds'] as const))
  const missing = missingPapers(form)
  const isOut = editPhase(order.orderStatus) !== 'notStarted'
  return {
    carLicenseNo: { required: true, message: '请选择车牌号' },
    ...handOverRules('交车', ['gaugeFileIds', ...photos(order.giveCarInfoDto?.giveOtaFileUrls)], 'give.'),
    ...handOverRules(
      '还车',
      ['gaugeFileIds', ...photos(order.returnCarInfoDto?.returnOtaFileUrls)],
      'return.',
    ),
    // These two rows hold no value of their own.
    driverFile: { required: isOut && missing.driver, message: '请完善驾驶证' },
    idCardFile: { required: isOut && missing.idCard, message: '请完善身份证' },
  }
}

export const editRules = ({ kind }: OrderEdit, order: OrderRecord, form: EditForm): FormRules => ({
  ...lesseeRules,
  ...leaseRules(kind.name, form),
  ...handOverRules('交车', ['staffId', 'time'], 'give.'),
  ...handOverRules('还车', ['staffId', 'time'], 'return.'),
  ...(isTiexingMaintained(order) && proofRules(order, form)),
})

const handOverRows = (side: Side) =>
  ['staffId', 'time', 'gaugeFileIds', 'fileIds'].map((part) => `${side}.${part}`)

/** Every row that has a rule is named, or its card would close over its message. */
export const editFolds: FoldGroup[] = [
  { key: 'customer', props: [...Object.keys(lesseeRules), 'driverFile', 'idCardFile'] },
  { key: 'lease', props: ['siteId', 'orderSource', 'timeRange', 'channelType', 'channelOrderCode'] },
  { key: 'platoon', props: [] },
  { key: 'giveCar', props: handOverRows('give') },
  { key: 'returnCar', props: handOverRows('return') },
]

/** At first the cards of the order's latest step are open. */
export const foldsAt = (status?: number) => ({
  customer: !isOrderState(status, 'inUse', 'returned'),
  lease: !isOrderState(status, 'inUse', 'returned'),
  platoon: editPhase(status) === 'notStarted',
  giveCar: isOrderState(status, 'inUse'),
  returnCar: isOrderState(status, 'returned'),
})
