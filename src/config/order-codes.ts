// The states of an order, and of fees. Nothing is imported here: the demo server reads them too.

/** `orderStatus` of a short-term order, `status` of a long-term one */
export const orderStates = {
  awaitsCar: 10,
  awaitsDelivery: 100,
  inUse: 200,
  returned: 300,
  finished: 1000,
  cancelled: -100,
  void: -1000,
} as const

export type OrderState = keyof typeof orderStates

/** Whether the status, which may be a text, is that of one of these states. */
export const isOrderState = (status: unknown, ...states: OrderState[]) =>
  states.some((state) => orderStates[state] === Number(status))

/** `feeStatus` of a short-term order's fee */
export const feeStates = {
  unsettled: 0,
  /** A payment code was issued, and nobody has paid yet. */
  awaitsPayment: 1,
  settled: 2,
  partlySettled: 3,
  nothingDue: 9,
  void: 90,
} as const

/** `feeStatus` of a long-term order's fee */
export const longFeeStates = {
  /** An instalment of a later period. */
  notDue: 0,
  unconfirmed: 1,
  settled: 2,
  /** Of a violation's fee. */
  toCollect: 3,
  partlySettled: 5,
  awaitsPayment: 6,
} as const

/** `feeStatus` of a car's own fee, a violation's included */
export const assetFeeStates = {
  notDue: 0,
  void: 1,
  settled: 2,
  unconfirmed: 3,
  partlySettled: 5,
  awaitsPayment: 6,
} as const

/** Whether the status is one of these. */
export const isOneOf = (status: number | null | undefined, ...states: number[]) =>
  states.some((state) => state === status)
