// The names under which the server takes a delivery and a return, of an order and of its work order.

const giver = { staffId: 'giveStaffId', staffName: 'giveStaffName' } as const
const taker = { staffId: 'returnStaffId', staffName: 'returnStaffName' } as const

export const shortDelivery = {
  ...giver,
  time: 'useStartTime',
  mileage: 'startCarMileage',
  level: 'startCarOil',
  fileIds: 'fileIds',
  videoFileIds: 'giveVideoFileIds',
  remark: 'useStartRemark',
} as const

export const longDelivery = {
  ...giver,
  time: 'giveCarTime',
  mileage: 'giveCarMileage',
  level: 'giveFuelNum',
  fileIds: 'giveFileIds',
  videoFileIds: 'giveVideoFileIds',
  remark: 'useStartRemark',
} as const

export const shortReturn = {
  ...taker,
  time: 'useEndTime',
  mileage: 'endCarMileage',
  level: 'endCarOil',
  fileIds: 'fileIds',
  videoFileIds: 'videoFileIds',
  remark: 'useEndRemark',
} as const

export const longReturn = {
  ...taker,
  time: 'returnCarTime',
  mileage: 'returnCarMileage',
  level: 'returnFuelNum',
  fileIds: 'returnFileIds',
  videoFileIds: 'returnVideoFileIds',
  remark: 'useEndRemark',
} as const

// A change of car has two sides: one car comes `back`, another goes `out`.

const carBack = { fileIds: 'returnFileIds', videoFileIds: 'returnVideoFileIds' } as const
const carOut = { fileIds: 'giveFileIds', videoFileIds: 'giveVideoFileIds', remark: 'replaceRemark' } as const

export const shortChange = {
  back: { ...carBack, mileage: 'endCarMileage', level: 'endCarOil' },
  out: { ...carOut, mileage: 'startCarMileage', level: 'startCarOil' },
} as const

export const longChange = {
  back: { ...carBack, mileage: 'returnCarMileage', level: 'returnFuelNum' },
  out: { ...carOut, mileage: 'giveCarMileage', level: 'giveFuelNum' },
} as const
