/*
 * Answers two sorts of warnings. Raised alerts are records with a status that staff can handle,
 * and their calls are built by two factories from the alert's kind. Due maintenances, inspections
 * and policies are worked out on each call and share one filter and pager.
 */
import type * as api from '../../src/api/warning'
import { dueInspections, dueMaintenances, duePolicies, type Due } from '../alerts/due'
import { currentAlerts, warningRecord } from '../alerts/raised'
import { timeText } from '../core/clock'
import { fits, paged } from '../core/paging'
import { recordOf } from '../core/records'
import { refuse, type Answers, type Server } from '../core/types'
import type { AlertKind } from '../data/alerts'

/**
 * The calls name their status field differently, so each passes the key under which its query
 * carries it.
 */
const list =
  (kind: AlertKind, statusKey: api.WarningStatusKey) =>
  (query: api.WarningQuery, { data }: Server) => {
    // Newest first by comparing times as text, which needs a format whose text order is also its
    // time order. The filter has already made a new array, so sorting disturbs no other.
    const alerts = currentAlerts(data)
      .filter(
        (alert) =>
          alert.kind === kind &&
          fits(alert, 'status', query[statusKey]) &&
          fits(alert, 'siteId', query.siteId) &&
          fits(alert, 'carId', query.carId),
      )
      .sort((a, b) => b.time.localeCompare(a.time))
    const page = paged(alerts, query)
    return { ...page, data: page.data.map((alert) => warningRecord(alert, data)) }
  }

const handle =
  (kind: AlertKind) =>
  ({ id, remark }: api.WarningHandling, { data, user }: Server) => {
    // Narrowed to the kind first, so that one kind's call can't handle an alert of another.
    const ofKind = data.alerts.filter((alert) => alert.kind === kind)
    const alert = recordOf(ofKind, id)
    // Both refusals come before the assignment: an alert is handled once, and a reason of blanks
    // alone won't do.
    if (alert.status === 1) throw refuse('该提醒已处理')
    if (!remark?.trim()) throw refuse('请输入处理原因')
    Object.assign(alert, {
      status: 1,
      remark,
      handlerUserName: user.realname,
      handlerTime: timeText(data.now()),
    })
  }

/**
 * A row has to pass for all three keys, each compared with the query field of the same name.
 */
const pageOfDue = (rows: Due[], query: api.DueQuery) =>
  paged(
    rows.filter((row) =>
      (['siteId', 'carSiteId', 'carId'] as const).every((key) => fits(row, key, query[key])),
    ),
    query,
  )

/**
 * For the fence list the rule in the query picks the kind: 2, as number or text, means leaving,
 * anything else entering. That's why its list is built on each call.
 */
export default {
  '/V5/warning/car/oilErrorList': list('carOilError', 'warningStatus'),
  '/V5/warning/car/oilErrorHandler': handle('carOilError'),
  '/V5/warning/car/mileageErrorList': list('carMileageError', 'warningStatus'),
  '/V5/warning/car/mileageErrorHandler': handle('carMileageError'),
  '/V5/warning/car/viewList': list('carView', 'status'),
  '/V5/warning/car/viewHandler': handle('carView'),
  '/V5/warning/carVehicle/errorList': list('vehicleError', 'status'),
  '/V5/warning/carVehicle/abnormalMovementList': list('carAbnormalMovement', 'handlerStatus'),
  '/V5/warning/carVehicle/abnormalMovementHandle': handle('carAbnormalMovement'),
  '/V5/warning/carVehicle/unmoveList': list('carUnmove', 'handlerStatus'),
  '/V5/warning/carVehicle/unmoveHandler': handle('carUnmove'),
  '/V5/warning/carVehicle/electricFenceList': (query, server) =>
    list(Number(query.rule) === 2 ? 'electricFenceOut' : 'electricFenceIn', 'status')(query, server),

  '/V5/warning/maintenance/list': (query, { data }) => pageOfDue(dueMaintenances(data), query),
  '/V5/warning/inspection/list': (query, { data }) => pageOfDue(dueInspections(data), query),
  '/V5/warning/insure/list': (query, { data }) =>
    pageOfDue(duePolicies(Number(query.insureKind), data), query),
} satisfies Answers<typeof api>
