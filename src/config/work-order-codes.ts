// The codes of a work order. Nothing is imported here: the demo server reads them too.

/** `workType` */
export const workTypes = { give: 1, return: 2, change: 3 } as const

/** `status` */
export const workOrderStatuses = {
  unassigned: 1,
  assigned: 2,
  accepted: 3,
  underWay: 4,
  done: 5,
  closed: 6,
} as const

/** `workSonStatus` */
export const workSonStatuses = {
  reassignmentAsked: 31,
  reassignmentRefused: 32,
  refused: 33,
  /** The car that was collected, or taken off, has yet to go back into stock. */
  collected: 41,
  changed: 42,
} as const
