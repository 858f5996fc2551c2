/*
 * Tells when cars are taken, for one car or as a grid by car or by model, and adds or releases
 * temporary holds. The grids start from `stockOf` for the period asked for and group its entries
 * by model; their statistics count that whole stock, including cars the tag filter leaves out.
 * Holds live in `data.carHolds`: adding or removing one changes the array in place, while the
 * batch release puts a new array there.
 */
import type * as api from '../../src/api/car-stock'
import { timeText } from '../core/clock'
import { isAmong, nextId, recordOf, sameId } from '../core/records'
import { refuse, type Answers } from '../core/types'
import { allOrders } from '../orders/find'
import { isUnderWay, occupanciesOf, overlap, ownerOf } from '../orders/occupancy'
import { countTags, periodOf, stockOf } from '../views/stock'

export default {
  '/V5/carStock/checkCarStock': (query, { data }) => {
    // What belongs to `refId` is left out, so an order being edited does not clash with itself.
    // Each other occupancy becomes one message, with its times cut to their first 16 characters.
    const resultMsg = occupanciesOf(query.carId, periodOf(query), data)
      .filter((taken) => !sameId(ownerOf(taken), query.refId))
      .map(({ fromTime, toTime, title }) => `${fromTime.slice(0, 16)}至${toTime.slice(0, 16)}：${title}`)
    return { resultMsg }
  },

  '/V5/carStock/getListV2': (query, { data }) => {
    const stock = stockOf(query, data)
    // One wanted tag is enough to keep a car. A car without tags drops out, since `some` on an
    // empty list is false.
    const shown = stock.filter(({ tags }) => [...tags].some((tag) => isAmong(tag, query.typeList)))
    const list = data.models.map(({ id, modelName }) => ({
      id,
      modelName,
      carList: shown
        .filter(({ car }) => car.modelId === id)
        .map(({ car, usages }) => ({
          carId: car.id,
          licenseNo: car.licenseNo,
          modelId: id,
          modelName,
          carUseDate: usages,
        })),
    }))
    return { list: list.filter(({ carList }) => carList.length), statistics: countTags(stock) }
  },

  '/V5/carModelStock/getList': (query, { data }) => {
    // A single `modelId` wins over `modelIdList`. The result narrows both the stock and the
    // models, and when it names models, they stay in the answer even with no cars and no use.
    const modelIdList = query.modelId ? [query.modelId] : query.modelIdList
    const stock = stockOf({ ...query, modelIdList }, data)
    // These orders have no car, so no car's tags can show them. They count here if they are under
    // way, at the same site and overlap the period.
    const waiting = allOrders(data).filter(
      (order) =>
        !order.carId &&
        isUnderWay(order) &&
        sameId(order.siteId, query.siteId) &&
        overlap(periodOf(order), periodOf(query)),
    )
    const list = data.models
      .filter((model) => isAmong(model.id, modelIdList) && isAmong(model.seriesId, query.seriesIdList))
      .map(({ id, modelName }) => {
        const cars = stock.filter(({ car }) => car.modelId === id)
        // An order that has no car yet will take one.
        const useNum =
          cars.filter(({ tags }) => tags.has(10)).length +
          waiting.filter((order) => order.originalModelId === id).length
        // Only the type of the first usage is sent, and 0 for a car without usages.
        const carList = cars.map(({ car, usages }) => ({
          licenseNo: car.licenseNo,
          type: usages[0]?.type ?? 0,
        }))
        return { id, modelName, useNum, stockNum: cars.length, carList }
      })
      .filter(({ useNum, stockNum }) => useNum || stockNum || modelIdList?.length)
    return { list, statistics: countTags(stock) }
  },

  '/V5/carStock/addTempUse': ({ carId, fromTime, toTime, remark }, { data, user }) => {
    // Written as a negated `<` so that a missing time is refused too: a comparison with undefined
    // is false. Equal times are refused as well.
    if (!(fromTime < toTime)) throw refuse('结束时间必须晚于开始时间')
    data.carHolds.push({
      id: nextId(data.carHolds, 710000),
      carId: recordOf(data.cars, carId).id,
      ...{ fromTime, toTime, remark },
      createUser: user.realname,
      createTime: timeText(data.now()),
    })
    return null
  },

  '/V5/carStock/removeTempUse': ({ id }, { data }) => {
    // `indexOf` compares by identity, so `recordOf` must return the stored object itself. With a
    // copy it would give -1, and `splice` would remove the last hold.
    data.carHolds.splice(data.carHolds.indexOf(recordOf(data.carHolds, id)), 1)
    return null
  },

  '/V5/carStock/removeBatchTempUse': (period, { data }) => {
    // A hold of this car goes as a whole once it overlaps the period, even if it reaches beyond
    // it; it is not trimmed. An unchanged length means that nothing overlapped.
    const kept = data.carHolds.filter((hold) => !sameId(hold.carId, period.carId) || !overlap(hold, period))
    if (kept.length === data.carHolds.length) throw refuse('该时间段内没有可释放的临时占用')
    data.carHolds = kept
    return null
  },
} satisfies Partial<Answers<typeof api>>
