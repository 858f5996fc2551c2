/*
 * Ties a cost form to a work order or an order, and unties it again. The `linkOf` functions build
 * the starting fields of a form opened from a card, which `useCostForm` spreads over an empty
 * form. The `take` and `clear` functions change an existing form in place and touch only the cars
 * of its fee lines, not their amounts. Both ways share the small builders for store, lessee and
 * order.
 */
import type { CostForm } from '@/api/cost'
import type { Id } from '@/api/post'
import type { WorkOrder } from '@/api/work-order'
import { setFields } from '@/utils'
import { joined } from './cost-form'

type Text = string | null
type Lessee = { memberName?: Text; memberPhone?: Text }

/** The work order from whose card the form was opened. */
export type CostParams = Lessee &
  Pick<
    WorkOrder,
    'id' | 'workCode' | 'workType' | 'workTypeName' | 'refType' | 'refId' | 'refCode' | 'siteId' | 'siteName'
  >

/** The order from whose card the form was opened. */
export type OrderParams = Lessee &
  Pick<CostForm, 'refCostType' | 'businessType' | 'businessId' | 'businessCode' | 'feeOrgId' | 'feeOrgName'>

/** A row of either chooser of orders. */
export type ChosenOrder = Lessee & { orderCode?: Text; orderNo?: Text; siteId?: Id | null; siteName?: Text }

/**
 * Anything but the number 1 counts as "长租", a missing type included.
 */
const kindName = (businessType?: Id | null) => (businessType === 1 ? '短租' : '长租')
/**
 * Called with nothing it gives a dash, which is how the clearing functions reset the lessee.
 */
const lessee = ({ memberName, memberPhone }: Lessee = {}) => ({ memberInfo: joined(memberName, memberPhone) })

/**
 * The store's id goes into two fields, which have to stay equal.
 */
export const feeOrg = (id?: Id | null, feeOrgName?: Text) => ({ feeOrgId: id, feeSiteId: id, feeOrgName })

const orderOfWork = ({ refType, refId, refCode }: Partial<CostParams>) => ({
  businessType: refType,
  businessId: refId,
  businessCode: refCode,
})

/**
 * With `refType` 1 and `refCode` "DZ9" the text becomes "短租DZ9".
 */
export const linkOfCostParams = (work: Partial<CostParams>): Partial<CostForm> => ({
  workType: work.workType,
  workTypeName: work.workTypeName,
  workId: work.id,
  workCode: work.workCode,
  workInfo: joined(kindName(work.refType), work.refCode),
  ...lessee(work),
  ...orderOfWork(work),
  ...feeOrg(work.siteId, work.siteName),
})

export const linkOfOrderParams = (order: Partial<OrderParams>): Partial<CostForm> => ({
  refCostType: order.refCostType,
  businessType: order.businessType,
  businessTypeName: kindName(order.businessType),
  businessId: order.businessId,
  businessCode: order.businessCode,
  ...lessee(order),
  ...feeOrg(order.feeOrgId, order.feeOrgName),
})

function dropCars({ feeList }: CostForm) {
  for (const line of feeList) setFields(line, { carId: '', licenseNo: '', carModel: '-' })
}

/**
 * `businessType` stays, since `takeOrder` needs it to pick the code of the next order.
 */
export function clearOrder(form: CostForm) {
  setFields(form, feeOrg('', ''), lessee(), { businessId: '', businessCode: '' })
  dropCars(form)
}

/**
 * The form's own car came with the work order, so it goes here and not in `clearOrder`.
 */
export function clearWorkOrder(form: CostForm) {
  setFields(form, { workId: '', workCode: '', workInfo: '', businessType: '', carId: '' })
  clearOrder(form)
}

/**
 * The widest of three steps: it clears the kind of link, then the work order, which in turn clears
 * the order, store, lessee and cars.
 */
export function clearLink(form: CostForm) {
  form.workType = ''
  clearWorkOrder(form)
}

/** An emptied choice is an empty record; the lines then keep their cars. */
export function takeWorkOrder(form: CostForm, work: Partial<WorkOrder>) {
  const { workCode, refCode, carId, orderInfo: order } = work
  // An emptied choice has no id and gets no text, rather than the dash that `joined` would give.
  const workInfo = work.id ? joined(order?.orderTypeName, refCode) : undefined
  Object.assign(form, feeOrg(order?.siteId, order?.siteName), lessee(order), orderOfWork(work))
  setFields(form, { workCode, workInfo, carId })
  if (work.id) dropCars(form)
}

/**
 * `businessType` must be set before: 1 reads `orderCode`, anything else `orderNo`. The order's id
 * is not written here. An empty record leaves the code and store undefined and the lessee a dash,
 * and the cars go either way.
 */
export function takeOrder(form: CostForm, order: ChosenOrder) {
  form.businessCode = form.businessType === 1 ? order.orderCode : order.orderNo
  Object.assign(form, feeOrg(order.siteId, order.siteName), lessee(order))
  dropCars(form)
}
