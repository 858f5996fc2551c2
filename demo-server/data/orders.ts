/*
 * Expands each booking into a full order and keeps the results as one list. `createOrder` takes a
 * booking with its place in the list and lets small helpers fill in customer, channel, door
 * service, hand-overs, relets and remarks. Those helpers share one random stream per order, so the
 * sequence of their draws decides the values. When every order exists, `arrangeCases` changes some
 * of them in place. Ids, order codes and the dice's names come from the index, so inserting a
 * booking changes the orders after it.
 */
import { orderStates } from '../../src/config/order-codes'
import type { LongOrderContract } from '../../src/api/long-order'
import type { ShortOrderCarInfoDto, ShortOrderInfo } from '../../src/api/short-order'
import { codeDate, day, hour, midnight, timeText } from '../core/clock'
import type { Booking } from './bookings'
import type { Car } from './cars'
import type { Model } from './models'
import type { Member } from './customers'
import { channels } from './names'
import { handOver } from './hand-overs'
import { arrangeCases } from './order-cases'
import { createRandom, type Random } from './random'
import type { Staff } from './staff'
import type { CompanyStore } from './stores'

type Kept =
  | 'orderCode'
  | 'orderStatus'
  | 'orderSource'
  | 'orderAcquisitionType'
  | 'channelType'
  | 'channelOrderCode'
  | 'channelOrderMaintenance'
  | 'channelCarLicenseNo'
  | 'channelModelName'
  | 'carSource'
  | 'sendServiceFlag'
  | 'address'
  | 'longitude'
  | 'latitude'
  | 'returnServiceFlag'
  | 'returnAddress'
  | 'returnLongitude'
  | 'returnLatitude'
  | 'startTime'
  | 'endTime'
  | 'actualStartTime'
  | 'actualEndTime'
  | 'cancelTime'
  | 'createTime'
  | 'createUserName'
  | 'memberType'
  | 'memberName'
  | 'memberPhone'
  | 'giveStaffName'
  | 'returnStaffName'
  | 'customLabelList'
  | 'autoCancelOperate'

/**
 * A short-term or long-term order as it is kept. What can be told from the rest (names beside codes, labels, flags) is
 * added when it is shown.
 */
export interface Order extends Pick<ShortOrderInfo, Kept> {
  id: number
  /** 1 short-term, 2 long-term rental. */
  kind: 1 | 2
  /**
   * Left out for "铁行" orders without a car once the status is past `awaitsCar`.
   */
  originalModelId?: number
  /**
   * `createOrder` leaves it out up to and including `awaitsCar`, even if the booking already names
   * a car.
   */
  carId?: number
  siteId: number
  returnSiteId: number
  /**
   * Missing where the platform masks the phone number, so code that looks up the member must cope
   * without it.
   */
  memberId?: number
  /**
   * Set only for orders without a channel whose member has a client; `memberType` is then 1.
   */
  clientId?: number
  giveStaffId?: number
  returnStaffId?: number
  accountId?: number
  /** Labels that were put on the order: "已好评", "订单已修改", "待审核", "已审核", "虚拟车钥匙". */
  marks: string[]
  /**
   * Entries after the first count as car changes: on a long-term order `arrangeCases` files a
   * paper of type 3 for each.
   */
  carUses: CarUse[]
  /** Newest first, like the remarks. */
  relets: Relet[]
  remarks: Remark[]
  /**
   * True for long-term orders of more than 80 days; exactly 80 is not enough.
   */
  isStages: boolean
  /** Contracts on paper. */
  papers: LongOrderContract[]
  /** The channel's platform says no to whatever is done to this order. */
  platformRefuses?: boolean
}

/** One car's time on the order, the current one last. */
export type CarUse = Omit<
  ShortOrderCarInfoDto,
  'id' | 'carId' | 'carLicenseNo' | 'carModelName' | 'giveStaffId' | 'returnStaffId'
> & { id: number; carId: number; giveStaffId?: number; returnStaffId?: number }

/**
 * An extension that is already part of the order: its `endTime` equals the order's own, and its
 * `startTime` is the end as it was before.
 */
export interface Relet {
  id: number
  startTime: string
  endTime: string
  createTime: string
  totalAmount: number
  remark?: string
}

export interface Remark {
  id: number
  remark: string
  createTime: string
  createUserName: string
}

export interface Source {
  now: number
  stores: CompanyStore[]
  cars: Car[]
  /**
   * Looked up by position, `models[modelId - 1]`, so the list must run in id order from 1 without
   * gaps.
   */
  models: Model[]
  members: Member[]
  staff: Staff[]
}

/**
 * `arrangeCases` searches the whole list by status, kind and car, so it can only run after the
 * last order is built. It changes the same objects that are returned.
 */
export function createOrders(bookings: Booking[], source: Source) {
  const orders = bookings.map((booking, index) => createOrder(booking, index, source))
  arrangeCases(orders, source)
  return orders
}

function createOrder(booking: Booking, index: number, source: Source): Order {
  // Dice of its own: what one order needs must not change the next.
  const random = createRandom(`order ${index}`)
  const { kind, start, end, status, siteId, car } = booking
  // A different store for about one order in eight: store 2 gives (2 % 5) + 1 = 3, and store 5
  // wraps round to 1.
  const returnSiteId = random.chance(0.12) ? (siteId % 5) + 1 : siteId
  const giver = runnerOf(siteId, source, random)
  const taker = runnerOf(returnSiteId, source, random)
  // A channel type that the booking names wins. Otherwise 45% of short-term orders get a random
  // channel, while long-term ones stay without.
  const channel =
    channels.find((item) => item.channelType === booking.channelType) ??
    (kind === 1 && random.chance(0.45) ? random.pick(channels) : undefined)
  // With a given `ordered` time `orderedAt` is not called, so its draws are not made and the later
  // ones move forward.
  const created = booking.ordered ?? orderedAt(booking, !!channel, source.now, random)
  // Values are worked out from top to bottom on the shared dice, so moving a line that draws
  // changes the order's data. The staff fields must stay below the `handOver` spread, because
  // later properties replace earlier ones of the same name, even with undefined. Hand-over ids get
  // a block of ten per order: index 2 starts at 400021.
  return {
    id: 100001 + index,
    kind,
    orderCode: `${kind === 1 ? 'DZ' : 'CZ'}${codeDate(timeText(created))}${1001 + index}`,
    orderStatus: status,
    siteId,
    returnSiteId,
    startTime: timeText(start),
    endTime: timeText(end),
    cancelTime: status === orderStates.cancelled ? timeText(Math.min(start, created + 5 * hour)) : undefined,
    createTime: timeText(created),
    createUserName: channel ? '系统' : giver.realname,
    originalModelId:
      channel?.name === '铁行' && !car && status > orderStates.awaitsCar ? undefined : booking.modelId,
    carId: status > orderStates.awaitsCar ? car?.id : undefined,
    carSource: car && car.siteId !== siteId ? 3 : 1,
    ...customerOf(channel, source, random),
    ...channelPart(booking, channel, created, source, random),
    ...doorService(siteId, returnSiteId, source, random),
    ...handOver(booking, 400001 + index * 10, { giver, taker }, source, random),
    // A platform names its own people, whom nobody here knows.
    giveStaffId: channel?.name === '飞租' || status === orderStates.awaitsCar ? undefined : giver.id,
    giveStaffName: channel?.name === '飞租' ? '平台交车员' : undefined,
    returnStaffId: status >= orderStates.inUse ? taker.id : undefined,
    customLabelList: random.chance(0.15) ? [String(random.between(1, 5))] : [],
    autoCancelOperate: random.chance(0.97) ? 1 : 0,
    marks: marksOf(status, !!car, random),
    relets: reletsOf(booking, 450001 + index, source.now, random),
    remarks: remarksOf(500001 + index, created, giver, random),
    isStages: kind === 2 && end - start > 80 * day,
    papers: [],
  }
}

/** Platforms take orders day and night, the stores while they are open. */
function orderedAt({ kind, start }: Booking, online: boolean, now: number, random: Random) {
  // In hours: up to 5 days ahead for short-term (1 * 120) and 10 days for long-term (2 * 120).
  const ahead = random.between(2, kind * 120) * hour
  // The earlier of the two limits, so the order precedes its start and is at least two hours old.
  const time = Math.min(start - ahead, now - random.between(2, kind * 160) * hour)
  const second = random.between(0, 3599) * 1000
  if (online) return time - second
  // Goes back to the day before, between 9:00 and 19:59:59, so that the chosen hour cannot land
  // after `time`.
  return midnight(time) - day + random.between(9, 19) * hour + second
}

type Channel = (typeof channels)[number]

/** "260308" */
const runnerOf = (siteId: number, { staff }: Source, random: Random) =>
  random.pick(
    staff.filter(
      (person) =>
        person.siteId === siteId &&
        person.status === 1 &&
        ['司机', '门店店员'].includes(person.staffPostName),
    ),
  )

function customerOf(channel: Channel | undefined, { members }: Source, random: Random) {
  const member = random.pick(members)
  const { memberName, phone } = member
  // This platform hides its customers' numbers, so nobody knows which member it is.
  if (channel?.name === '哈啰')
    return { memberType: 2, memberName, memberPhone: `${phone.slice(0, 3)}****${phone.slice(7)}` }
  // Orders from a channel count as personal ones (`memberType` 2), even if the member belongs to a
  // client.
  const clientId = channel ? undefined : member.clientId
  return { memberType: clientId ? 1 : 2, clientId, memberId: member.id, memberName, memberPhone: phone }
}

function channelPart(
  { status, car, modelId }: Booking,
  channel: Channel | undefined,
  created: number,
  { models }: Source,
  random: Random,
) {
  // 5 marks a channel's order; the others draw 1 to 4.
  const orderAcquisitionType = channel ? 5 : random.between(1, 4)
  if (!channel) return { orderSource: 1, orderAcquisitionType, channelOrderMaintenance: null }
  // `channelOrderMaintenance` 1 makes `arrangeCases` leave the hand-over without a driver. The
  // channel's plate number appears from `inUse` on, and is made up if the booking has no car.
  return {
    orderSource: 2,
    orderAcquisitionType,
    channelType: channel.channelType,
    accountId: 9000 + channel.sourceId,
    channelOrderCode: `${channel.sourceId}${codeDate(timeText(created))}${random.between(10000000, 99999999)}`,
    channelOrderMaintenance: ['铁行', '飞租'].includes(channel.name) ? 1 : 2,
    channelCarLicenseNo:
      status >= orderStates.inUse ? (car?.licenseNo ?? `浙A${random.between(10000, 99999)}`) : undefined,
    channelModelName: models[modelId - 1]!.modelName,
  }
}

function doorService(siteId: number, returnSiteId: number, { stores }: Source, random: Random) {
  const offered = (id: number) => stores.some((store) => store.id === id && store.rules.onsiteService)
  // The chance comes before the store check, so the draw is made whether or not the store offers
  // the service. The draws that follow thus don't depend on the stores' rules.
  const sendServiceFlag = random.chance(0.25) && offered(siteId) ? 1 : 0
  const returnServiceFlag = random.chance(0.2) && offered(returnSiteId) ? 1 : 0
  // Spreading a flag of 0 adds nothing, so an address and its coordinates exist only beside a flag
  // of 1.
  return {
    sendServiceFlag,
    ...(sendServiceFlag && {
      address: '杭州市上城区解放东路18号市民中心',
      longitude: 120.2118,
      latitude: 30.2465,
    }),
    returnServiceFlag,
    ...(returnServiceFlag && {
      returnAddress: '杭州市拱墅区武林广场1号',
      returnLongitude: 120.1637,
      returnLatitude: 30.2713,
    }),
  }
}

function marksOf(status: number, hasCar: boolean, random: Random) {
  // Each entry draws first and tests afterwards, which makes it four draws for every order,
  // whatever its status.
  const marks = [
    random.chance(0.25) && status >= orderStates.returned && '已好评',
    random.chance(0.08) && '订单已修改',
    random.chance(0.08) && (status > 0 && status < orderStates.inUse ? '待审核' : '已审核'),
    random.chance(0.08) && hasCar && '虚拟车钥匙',
  ]
  return marks.filter((mark) => mark !== false)
}

/** Some stay longer than they first said. */
function reletsOf({ kind, start, end, status }: Booking, id: number, now: number, random: Random): Relet[] {
  const longer = kind === 1 ? day : 30 * day
  // The booking's `end` already includes the extension, so the former end is found by counting
  // back.
  const from = end - longer
  // What remains before the extension must be at least as long as the extension itself. A
  // long-term order of 90 days leaves 60 and qualifies; one of 50 days leaves 20, less than 30,
  // and gets none.
  if (!random.chance(0.15) || status < orderStates.inUse || from - start < longer || start > now - day)
    return []
  return [
    {
      id,
      startTime: timeText(from),
      endTime: timeText(end),
      createTime: timeText(Math.min(from, now) - 3 * hour),
      totalAmount: kind === 1 ? 268 : 4200,
    },
  ]
}

function remarksOf(id: number, ordered: number, { realname }: Staff, random: Random): Remark[] {
  if (!random.chance(0.3)) return []
  // An hour after the order was placed, under the name of the giver drawn for it, even where a
  // platform's own driver is shown.
  const createTime = timeText(ordered + hour)
  return [{ id, remark: random.pick(remarks), createTime, createUserName: realname }]
}

const remarks = [
  '客户航班延误，交车前先电话确认',
  '需要两张儿童座椅，提前装好',
  '客户自带驾驶证原件，现场核验',
  '还车时检查右后门划痕，交车时已拍照',
  '老客户，押金已免',
]
