/*
 * Books fees for contracts, services, policies and violations through the same functions for each
 * sort, then rewrites their times so that they look as old as their records. Booking has to come
 * first, because the fees are looked up again by category and record before they are dated.
 * Whether a fee ends up paid is decided per sort, from its due date, its position, its start or
 * the violation's own state.
 */
import { addFee, assetFeesOf, categories, collects, nodes, pays, type AssetFee } from '../asset-fees/books'
import { bookContract, contractFees } from '../asset-fees/contract'
import { bookPolicyFee, bookServiceFee, bookViolationFees, keepFeeState } from '../asset-fees/records'
import { day, hour, readTime, timeText } from '../core/clock'
import type { Company } from './company'

/** Books what the company's cars and their records have cost. What is old has been paid, the newest is open. */
export function bookAssetFees(data: Company) {
  const now = data.now()
  // The creation time is capped at now, so a fee never seems to come from the future. A payment
  // falls on ten o'clock of the due date, or on the given time where there is no due date.
  const backdate = (fees: AssetFee[], time: number, paid: boolean) => {
    for (const fee of fees) {
      fee.createTime = timeText(Math.min(time, now))
      const due = fee.dueDate ? readTime(fee.dueDate) + 10 * hour : time
      if (paid) fee.payment = { way: fee.feeCategory === categories.violation ? 7 : 9, time: timeText(due) }
    }
  }

  data.cars.forEach((car, index) => {
    const contract = car.contractCarPurchaseEditVo
    if (!contract) return
    const signed = readTime(contract.contractSignDate!) + 9 * hour
    bookContract(car, undefined, data)
    // A peer is paid when its car goes back.
    const owed = car.source === 2 && car.operateStatus !== 50
    // Fees are dated one by one because each has its own due date: with nothing owed to a peer,
    // one due 60 days ago is paid, one due 30 days ago stays open.
    for (const fee of contractFees(car.id, data))
      backdate([fee], signed, !owed && fee.dueDate! < timeText(now - 45 * day))
    // Source 2 is left out, and of the others only an index divisible by 6 goes on to the two
    // extra rows.
    if (car.source === 2 || index % 6) return
    const rows = [
      { itemName: '车辆购置补充费1', costType: pays, amount: 1280.5, remark: '上牌及贴膜' },
      { itemName: '车辆购置补充费2', costType: collects, amount: 500, remark: '经销商返利' },
    ]
    const terms = { carId: car.id, businesId: Number(contract.id), createNode: nodes.added, rows }
    backdate([addFee({ ...terms, feeCategory: categories.other }, data)], now - 6 * day, false)
  })

  const finished = {
    maintenance: data.maintenances.filter(({ status }) => status === 2),
    repair: data.repairs.filter(({ status }) => status === 2),
    inspection: data.inspections.filter(({ inspectionStatus }) => inspectionStatus === 1),
  }
  for (const kind of ['maintenance', 'repair', 'inspection'] as const)
    finished[kind].forEach((visit, index) => {
      bookServiceFee(kind, visit, data)
      // The first two visits of each kind stay open, the later ones are paid. The 32 hours turn a
      // visit created at 09:00 into a fee of 17:00 the next day.
      backdate(
        assetFeesOf(categories[kind], visit.id, data),
        readTime(visit.createTime) + 32 * hour,
        index > 1,
      )
    })

  for (const policy of data.policies) {
    bookPolicyFee(policy, data)
    const begins = readTime(policy.beginDate)
    backdate(assetFeesOf(categories.policy, policy.id, data), begins, begins < now)
  }

  for (const violation of data.violations.filter(({ eventStatus }) => eventStatus !== 3)) {
    const paid = violation.violationFeeState === 1
    bookViolationFees(violation, data)
    backdate(assetFeesOf(categories.violation, violation.id, data), readTime(violation.createTime), paid)
    // Comes after backdate, which gives the fees their payment if the state was 1.
    keepFeeState(violation, data)
  }
}
