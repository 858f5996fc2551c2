/*
 * Puts together what a contract says, from its order, the lessee and the fees. A draft is computed
 * afresh from the order on every call, while contentOf prefers the content stored with the
 * contract. Once content is stored, later changes to the order no longer show in it.
 */
import type { ContractContentData } from '../../src/api/contract'
import { monthsBetween } from '../core/clock'
import type { Company } from '../data/company'
import type { Contract } from '../data/contracts'
import type { Order } from '../data/orders'
import { charges, feesOf, linesOf, net } from '../fees/books'
import { orderFacts } from '../orders/facts'
import { orderOf } from '../orders/find'
import { lease, memberInfoDto, shortOrderInfo } from '../orders/info'

export const orderOfContract = ({ orderId }: Contract, data: Company) => orderOf(orderId, data)

/**
 * Names the fields copied unchanged from the order's info; a field left out here does not reach
 * the draft by that way.
 */
const fromOrder = [
  'orderCode',
  'orderStatus',
  'orderSourceName',
  'memberType',
  'memberTypeName',
  'memberName',
  'memberPhone',
  'clientName',
  'siteId',
  'siteName',
  'sendServiceFlag',
  'address',
  'longitude',
  'latitude',
  'returnSiteId',
  'returnSiteName',
  'returnServiceFlag',
  'returnAddress',
  'returnLongitude',
  'returnLatitude',
  'carSource',
  'carSourceName',
  'carId',
  'carLicenseNo',
  'carModelId',
  'carModelName',
  'originalSiteModelName',
] as const

/** What a contract of the order would say today. That of a renewal has the newest renewal's period and fees. */
export function draftContent(order: Order, contractType: number, data: Company): ContractContentData {
  const facts = orderFacts(data)
  const info = shortOrderInfo(order, facts)
  const member = memberInfoDto(order, facts)
  // A renewal contract for an order without renewals falls back to the order's own period and all
  // its charges.
  const relet = contractType === 2 ? order.relets[0] : undefined
  const { startTime, endTime } = relet ?? order
  const fees = feesOf(order, data)
  // Nets the lines of every fee with this id, so several fees of one kind make a single figure.
  const deposit = (id: number) => net(linesOf(fees.filter(({ feeNameId }) => feeNameId === id)))
  const totalAmount = net(linesOf(charges(fees).filter(({ reletId }) => !relet || reletId === relet.id)))
  const [carDeposit, illegalDeposit] = [deposit(12), deposit(13)]
  // There may be no car use yet; mileage and oil then stay undefined.
  const [firstUse] = order.carUses
  return {
    ...Object.fromEntries(fromOrder.map((field) => [field, info[field]])),
    orderType: order.kind,
    contractType,
    cardType: member?.cardType,
    cardTypeName: member?.cardTypeName,
    cardNumber: member?.cardNumber,
    emergencyContactName: member?.emergencyContactName,
    emergencyContactPhone: member?.emergencyContactPhone,
    startTime,
    endTime,
    rentDays: lease({ kind: order.kind, startTime, endTime }),
    leaseMonths: order.kind === 2 ? monthsBetween(startTime, endTime).months : undefined,
    isExistenceStartCarMileageFlag: contractType === 1,
    startCarMileageContract: firstUse?.startCarMileage,
    isExistenceStartCarOilFlag: contractType === 1,
    startCarOilContract: firstUse?.startCarOil?.toString(),
    contractFee: [
      { name: contractType === 2 ? '续租费' : '租车费', value: totalAmount },
      { name: '租车押金', value: carDeposit },
      { name: '违章押金', value: illegalDeposit },
    ],
    totalAmount,
    carDeposit,
    illegalDeposit,
  }
}

/**
 * Stored content replaces the draft as a whole, not field by field. The id comes last so that it
 * wins over one inside the content.
 */
export const contentOf = (contract: Contract, data: Company): ContractContentData => ({
  ...(contract.content ?? draftContent(orderOfContract(contract, data), contract.contractType, data)),
  id: contract.id,
})
