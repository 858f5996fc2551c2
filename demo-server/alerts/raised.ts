import type { WarningRecord } from '../../src/api/warning'
import { findRecord, recordOf } from '../core/records'
import type { Alert } from '../data/alerts'
import type { Company } from '../data/company'
import { allOrders } from '../orders/find'
import { carInfo } from '../views/car'
import { raiseHandOverAlerts } from './hand-overs'

/** All alerts up to this moment. */
export function currentAlerts(data: Company) {
  raiseHandOverAlerts(data.alerts, allOrders(data), data.staff, data.now())
  // Orders outlive a deleted car; their alerts must not.
  return data.alerts.filter(({ carId }) => findRecord(data.cars, carId))
}

/** The lists read times and handlers under several names. */
export function warningRecord(alert: Alert, data: Company): WarningRecord {
  const { id, carId, status, time, handlerUserName, handlerTime, remark } = alert
  const { licenseNo, modelName, operateStatusName } = carInfo(recordOf(data.cars, carId), data)
  return {
    ...{ id, carId, status, licenseNo, modelName, operateStatusName },
    siteName: findRecord(data.stores, alert.siteId)?.siteName,
    ...{ createTime: time, warningTime: time, changeTime: time },
    ...{ handlerUserName, handlerTime, remark, updateUser: handlerUserName, updateTime: handlerTime ?? time },
    ...alert.details,
  }
}
