/*
 * Lists the company's GPS devices that match both the number searched for and the chosen statuses,
 * in stored order.
 */
import type * as api from '../../src/api/gps-device'
import { fits, holds } from '../core/paging'
import type { Answers } from '../core/types'

export default {
  '/V5/carVehicle/getList': ({ vehicleNumLike, statusList }, { data }) =>
    data.gpsDevices.filter(
      (device) => holds(device, vehicleNumLike, 'vehicleNum') && fits(device, 'status', statusList),
    ),
} satisfies Answers<typeof api>
