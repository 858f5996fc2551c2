/*
 * Carries out the handing over, taking back and swapping of cars. Forms for short and long orders
 * name their fields differently, so `deliverySide`, `returnSide` and `sidesOfChange` first bring
 * them into the common `HandOver` shape. `giveCar`, `returnCar` and `replaceCar` then do the work
 * for two routes: directly from an order, or through `completeWork` when a work order is finished.
 * Direct changes to short orders pass on the answer of `askPlatform`, while work orders go through
 * `withConsent`.
 */
import type * as api from '../../src/api/hand-over'
import { change, findRecord, sameId } from '../core/records'
import { refuse, type Answers, type Server } from '../core/types'
import type { Order } from '../data/orders'
import { nowAt } from '../fees/books'
import { askPlatform, on } from '../orders/changes'
import { changeCar, currentUse, deliver, takeBack, type HandOver } from '../orders/hand-over'
import { addPaper, paperFile } from '../orders/papers'
import { completeWork } from '../work-orders/steps'

type Delivery = api.ShortDelivery | api.LongDelivery | api.LongWorkDelivery

/**
 * The time and the readings are tested separately, so a form may pair either name for the time
 * with either set of readings. Only the first gauge picture is kept.
 */
const deliverySide = (body: Delivery): HandOver => ({
  time: 'giveCarTime' in body ? body.giveCarTime : body.useStartTime,
  staffId: body.giveStaffId,
  videoFileIds: body.giveVideoFileIds,
  remark: body.useStartRemark,
  ...('startCarMileage' in body
    ? {
        mileage: body.startCarMileage,
        level: body.startCarOil,
        gaugeFileId: body.giveMilesFileId?.[0],
        fileIds: body.fileIds,
      }
    : { mileage: body.giveCarMileage, level: body.giveFuelNum, fileIds: body.giveFileIds }),
})

/**
 * Here the one field `useEndTime` decides for the whole form, so a form that has it must use the
 * other names of that branch too.
 */
const returnSide = (body: api.ShortReturn | api.LongReturn): HandOver => ({
  staffId: body.returnStaffId,
  remark: body.useEndRemark,
  ...('useEndTime' in body
    ? {
        time: body.useEndTime,
        mileage: body.endCarMileage,
        level: body.endCarOil,
        gaugeFileId: body.returnMilesFileId?.[0],
        fileIds: body.fileIds,
        videoFileIds: body.videoFileIds,
      }
    : {
        time: body.returnCarTime,
        mileage: body.returnCarMileage,
        level: body.returnFuelNum,
        fileIds: body.returnFileIds,
        videoFileIds: body.returnVideoFileIds,
      }),
})

function giveCar(order: Order, body: Delivery, server: Server) {
  deliver(order, deliverySide(body), body, server)
  return null
}

function returnCar(order: Order, body: api.ShortReturn | api.LongReturn, server: Server) {
  takeBack(order, returnSide(body), body, server)
  return null
}

type CarChange = api.ShortCarChange | api.LongCarChange

/**
 * Both cars share one time and one member of staff, so the old car's return and the new car's
 * delivery fall on the same moment. The remark goes with the new car only.
 */
function sidesOfChange(body: CarChange, time: string): Record<'back' | 'out', HandOver> {
  const both = { time, staffId: body.replaceStaffId }
  const back = { ...both, fileIds: body.returnFileIds, videoFileIds: body.returnVideoFileIds }
  const out = {
    ...both,
    fileIds: body.giveFileIds,
    videoFileIds: body.giveVideoFileIds,
    remark: body.replaceRemark,
  }
  if ('returnFuelNum' in body)
    return {
      back: { ...back, mileage: body.returnCarMileage, level: body.returnFuelNum },
      out: { ...out, mileage: body.giveCarMileage, level: body.giveFuelNum },
    }
  return {
    back: {
      ...back,
      mileage: body.endCarMileage,
      level: body.endCarOil,
      gaugeFileId: body.returnMilesFileId?.[0],
    },
    out: {
      ...out,
      mileage: body.startCarMileage,
      level: body.startCarOil,
      gaugeFileId: body.giveMilesFileId?.[0],
    },
  }
}

function replaceCar(order: Order, body: CarChange, server: Server) {
  const { carId, orderCarId, replaceTime } = body
  if (!carId) throw refuse('请选择车牌号')
  // `orderCarId` names the car use that the form was opened for. If another use is current by now,
  // the form is out of date and would take back the wrong car. A form without the id skips this
  // check.
  if (orderCarId && !sameId(orderCarId, currentUse(order)?.id)) throw refuse('订单车辆已变更，请刷新后重试')
  // False for a form without a `contractList`, in which case no paper is added below.
  const paper = 'contractList' in body && paperFile(body)
  changeCar(order, { carId, ...sidesOfChange(body, replaceTime || nowAt(server)) }, body, server)
  // Must follow `changeCar`: `currentUse` is asked again so that the paper is filed under the use
  // that is current after the swap, not the one checked above.
  if (paper) addPaper(order, 3, paper, currentUse(order)!.id)
  return null
}

/** A driver's form does not read the platform's answer: its "no" is a refusal. */
function withConsent(order: Order, handOver: () => unknown) {
  // Turns an unsuccessful answer into a thrown refusal, which leaves through the callback that
  // `completeWork` was given.
  const { success, msg } = askPlatform(order, handOver)
  if (!success) throw refuse(msg!)
}

/**
 * The number given to `completeWork` is the kind of work: 1 for giving, 2 for returning, 3 for
 * swapping. It has to match the action in the callback.
 */
export default {
  '/V5/sOrder/giveCar': on('shortOrders', (order, body: api.ShortDelivery, server) =>
    askPlatform(order, () => giveCar(order, body, server)),
  ),
  '/V5/sOrder/returnCar': on('shortOrders', (order, body: api.ShortReturn, server) =>
    askPlatform(order, () => returnCar(order, body, server)),
  ),
  '/V5/czsOrderInfo/giveCar': on('longOrders', giveCar),
  '/V5/czsOrderInfo/returnCar': on('longOrders', returnCar),
  '/V5/sOrder/replaceCar': on('shortOrders', (order, body: api.ShortCarChange, server) =>
    askPlatform(order, () => replaceCar(order, body, server)),
  ),
  '/V5/czsOrderInfo/replaceCar': on<api.LongCarChange, null>('longOrders', replaceCar),

  '/V5/workOrderV5/finishGiveCar': (body, server) =>
    completeWork(body.id, 1, server, (order) => withConsent(order, () => giveCar(order, body, server))),
  '/V5/workOrderV5/finishReturnCar': (body, server) =>
    completeWork(body.id, 2, server, (order) => withConsent(order, () => returnCar(order, body, server))),
  '/V5/workOrderV5/finishReplaceCar': (body, server) =>
    completeWork(body.id, 3, server, (order) => withConsent(order, () => replaceCar(order, body, server))),

  '/V5/carTboxVehicle/getByCarId': ({ id }, { data }) => {
    const car = findRecord(data.cars, id)
    // The loose comparison covers null and undefined, so a car that is not found and one without a
    // box reading both answer null, while a reading of 0 still counts.
    if (car?.tboxCurrentMileage == null) return null
    // Electric cars carry the longer, green plate.
    const level = car.licenseNo.length > 7 ? 'batRemain' : 'oilRemain'
    // The higher mileage wins, so a box at 12000 on a car recorded at 12350 reports 12350.
    return {
      totalMileage: Math.max(car.tboxCurrentMileage, car.totalMileage ?? 0),
      [level]: car.tboxCurrentOil,
    }
  },

  '/V5/czcCustMember/uploadDriverFile': ({ id, driverFrontFileId, driverReverseFileId }, { data }) => {
    change(data.members, id, { driverFrontFileId, driverReverseFileId })
    return null
  },
  '/V5/czcCustMember/uploadIdCardFile': (
    { id, cardType, idCardFrontFileId, idCardReverseFileId },
    { data },
  ) => {
    change(data.members, id, { cardType, idCardFrontFileId, idCardReverseFileId })
    return null
  },
} satisfies Answers<typeof api>
