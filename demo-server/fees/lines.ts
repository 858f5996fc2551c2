/*
 * Replaces a fee's lines with what a form sent while preserving the money already settled on them.
 * `writeLines` matches each sent item to an old line, and `mustCover` refuses a change that would
 * leave a settlement uncovered. New line objects are built on the side and assigned to the fee at
 * the very end, so a refusal halfway leaves its lines and groups untouched.
 */
import type { FeeEntryPayload, OrderFeePayload } from '../../src/api/fee-payload'
import { findRecord } from '../core/records'
import { refuse } from '../core/types'
import { isDeposit, nowAt, paid, type Desk, type FeeGroup, type FeeLine, type OrderFee } from './books'
import { readAmount } from './money'

export function remarkOn(line: FeeLine, operateLog: string, desk: Desk) {
  const id = desk.data.nextFeeId()
  line.remarks = [
    { id, operateLog, createUserName: desk.user.realname, createTime: nowAt(desk) },
    ...line.remarks,
  ]
}

/** Whatever is settled of a line, or about to be, must stay covered by it. */
export function mustCover(line: FeeLine, amount: number, costType = line.costType) {
  // An unchanged line passes even while a QR bill waits for it.
  if (amount === line.amount && costType === line.costType) return
  if (line.billId) throw refuse(`${line.itemName}正在扫码收款，请先取消收款`)
  // With 80 paid, lowering 100 to 50 is refused and 90 is accepted. Switching between charge and
  // refund compares with 0, so one settled cent blocks it.
  if (paid(line) > (costType === line.costType ? amount : 0))
    throw refuse(`${line.itemName}的金额不能小于实结金额`)
}

/** Makes the fee's lines what a form sent. A line that stays keeps its id, its settlements and its remarks. */
export function writeLines(fee: OrderFee, payload: OrderFeePayload, desk: Desk) {
  // Old lines not matched yet. A match is taken out, so two items with equal name and category
  // claim two different lines.
  const left = new Set(fee.lines)
  const lines: FeeLine[] = []
  const groups: FeeGroup[] = []

  function write(item: FeeEntryPayload, entry: FeeEntryPayload, group?: FeeGroup) {
    const amount = readAmount(item.amount)
    // An item at 0 is dropped; its old line stays in `left` and is checked as removed.
    if (!amount) return
    const { itemName = '' } = item
    const costType = Number(item.costType) === 20 ? 20 : 10
    const feeCategory = isDeposit(fee) ? 6 : (item.feeCategory ?? entry.feeCategory ?? 3)
    const known = [...left].find((line) => line.itemName === itemName && line.feeCategory === feeCategory)
    if (known) {
      mustCover(known, amount, costType)
      left.delete(known)
    }
    const line: FeeLine = {
      id: known?.id ?? desk.data.nextFeeId(),
      groupId: group?.id,
      itemName,
      feeCategory,
      costType,
      amount,
      unitPrice: item.unitPrice ?? undefined,
      compensateReason: entry.compensateReason || undefined,
      waived: known?.waived,
      billId: known?.billId,
      settlements: known?.settlements ?? [],
      remarks: known?.remarks ?? [],
    }
    // Sending the same form again does not log its remark twice.
    const remark = entry.remark || payload.remark
    if (remark && !line.remarks.some((log) => log.operateLog === remark)) remarkOn(line, remark, desk)
    lines.push(line)
  }

  for (const entry of payload.feeDetailList) {
    if (!entry.childrenList) {
      write(entry, entry)
      continue
    }
    const id = findRecord(fee.groups, entry.id)?.id ?? desk.data.nextFeeId()
    const group = { id, feeCategory: entry.feeCategory ?? 6, remark: entry.remark || undefined }
    groups.push(group)
    for (const item of entry.childrenList) write(item, entry, group)
  }
  // What the form no longer has counts as lowered to 0, so a line with money on it cannot vanish.
  for (const line of left) mustCover(line, 0)
  Object.assign(fee, { lines, groups })
  if (payload.remark !== undefined) fee.remark = payload.remark || undefined
}
