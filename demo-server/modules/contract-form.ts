/*
 * Serves the forms around contracts: creating one by hand, correcting a free one, and filling in
 * the order details that a form starts from. It also links a channel's plate to a car of the
 * company, and finds such a plate through the short orders that carry it. Amounts in the order
 * details come from a contract draft, so the form and the contract start from the same figures.
 */
import type * as api from '../../src/api/contract-form'
import { correctableFields } from '../../src/config/contract-fields'
import { contentOf, draftContent } from '../contracts/content'
import { contractIn, createContract } from '../contracts/steps'
import { recordOf, sameId } from '../core/records'
import { refuse, type Answers } from '../core/types'
import type { Company } from '../data/company'
import { assignCar } from '../orders/changes'
import { orderFacts } from '../orders/facts'
import { allOrders } from '../orders/find'
import { longOrderInfo, memberInfoDto, shortOrderInfo } from '../orders/info'

/** A channel's plates are known from its orders. */
function ordersWith({ channelCarLicenseNo, accountId }: api.ChannelPlate, data: Company) {
  const orders = data.shortOrders.filter(
    (order) => sameId(order.accountId, accountId) && sameId(order.channelCarLicenseNo, channelCarLicenseNo),
  )
  // An empty result is refused, which is why callers may read the first order without a check.
  if (!orders.length) throw refuse('渠道车辆不存在')
  return orders
}

export default {
  '/V5/zeltContract/manualCreateQysContract': (query, server) => {
    const { id, contractType, payType, startCarMileageContract, startCarOilContract } = query
    // Both the kind and the code must match, so a code sent with the wrong order type finds
    // nothing.
    const order = allOrders(server.data).find(
      ({ kind, orderCode }) => kind === query.orderType && orderCode === query.orderCode,
    )
    if (!order) throw refuse('订单不存在')
    // Type 2 is a renewal contract, so the order needs at least one relet to base it on.
    if (contractType === 2 && !order.relets.length) throw refuse('当前订单没有续租记录，无法生成续租合同')
    // A paid contract names the readings of the order itself.
    const content = payType ? {} : { startCarMileageContract, startCarOilContract }
    return createContract(order, { id, contractType, payType, content }, server)
  },

  '/V5/zeltContract/updateFreeContract': (query, { data }) => {
    const contract = contractIn(query.id, [2], data)
    if (contract.payType) throw refuse('付费版电子合同不能修改')
    // The end must lie after the start; two equal times are refused as well.
    if (!query.startTime || !query.endTime || query.endTime <= query.startTime) throw refuse('租赁周期不正确')
    // Takes the whole set of correctable fields from the form. A field that was not sent becomes
    // undefined and still replaces the stored value in the spread below, so the form has to send
    // them all.
    const corrected = Object.fromEntries(correctableFields.map((field) => [field, query[field]]))
    const carModelId = recordOf(data.cars, query.carId).modelId
    // The later parts win: the corrections override the present content, and the model of the
    // chosen car overrides both. The car and its model therefore cannot disagree.
    contract.content = { ...contentOf(contract, data), ...corrected, carModelId }
    return {}
  },

  '/V5/sOrder/contractOrderDetail': ({ id }, { data }) => {
    const order = recordOf(data.shortOrders, id)
    const facts = orderFacts(data)
    // The draft's amounts are spread after the order's own fields below and replace those of the
    // same name.
    const { cardTypeName, totalAmount, carDeposit, illegalDeposit } = draftContent(order, 1, data)
    return {
      orderInfo: { ...shortOrderInfo(order, facts), cardTypeName, totalAmount, carDeposit, illegalDeposit },
      memberInfoDto: memberInfoDto(order, facts),
    }
  },
  '/V5/czsOrderInfo/contractOrderDetail': ({ id }, { data }) => {
    const order = recordOf(data.longOrders, id)
    const facts = orderFacts(data)
    // The same draft as for a short order, but a long order's form reads the amounts under other
    // names: totalAmount becomes carRentAmount, for example.
    const draft = draftContent(order, 1, data)
    return {
      orderInfo: {
        ...longOrderInfo(order, facts),
        cardTypeName: draft.cardTypeName,
        carRentAmount: draft.totalAmount,
        carDepositAmount: draft.carDeposit,
        violationDepositAmount: draft.illegalDeposit,
      },
      memberInfoDto: memberInfoDto(order, facts),
    }
  },

  '/V5/channelAccount/license/channelCarLicenseDetail': (plate, { data }) => {
    // The first matching order speaks for the plate. Its carId is empty as long as no car has been
    // linked.
    const { channelCarLicenseNo, accountId, channelModelName, carId } = ordersWith(plate, data)[0]!
    return { channelCarLicenseNo, accountId, channelModelName, relationCarId: carId }
  },
  '/V5/channelAccount/license/save': (license, server) => {
    // Looked up before the loop, so the car is known before any order is changed.
    const car = recordOf(server.data.cars, license.relationCarId)
    // Orders that already have a car keep it. The filter finishes before the first assignment, so
    // the assignments cannot change which orders are visited.
    for (const order of ordersWith(license, server.data).filter(({ carId }) => !carId)) {
      assignCar(order, car.id, server)
      // Fills only the uses that still lack a car; a use that already names one is part of the
      // order's history and stays.
      for (const use of order.carUses) use.carId ||= car.id
    }
    return null
  },
} satisfies Answers<typeof api>
