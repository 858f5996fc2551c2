/**
 * Expands compact lists of words into the flat list of permission codes. Each module gives its own
 * code, followed by one code per action, joined with a dot; the workbench alerts follow under a
 * prefix of their own. The list is built once, while the module loads, so the word lists and
 * `words` must be declared before it. `menusOf` in the staff data filters this list, so a code
 * that is absent here is granted to nobody, not even to a post with "*".
 */
const contractActions =
  'contractPreview contractInitiateCancellation contractWithdraw contractNoNeedSign contractGet contractAgain ' +
  'contractInitiateSigning contractGoSigning contractToCancel contractMaintenance contractCopySigningLink ' +
  'contractCopyVoidLink contract.edit contract.download message handContract'

/**
 * Shared by short-term and long-term orders, which each append their own actions. Pieces joined
 * with + need the space at the end of the quote, or two actions would fuse into one code. An
 * action may contain a dot itself: `contract.edit` becomes
 * `zeltapp:order:short-order.contract.edit`.
 */
const orderActions =
  'view create edit platooncar replatooncar givecar returncar changecar relet complete cancel invalidorder ' +
  'confirmfee addfee depositrefuse qrcode qrcodeCancel customlabel addremark addviolation addreimbursement ' +
  'addpayment viewworkorder editCarLicenseNo contract addchangecarworkorder verifyOrder comment ' +
  `interceptRefControl reCarKey ${contractActions}`

/** The right to each module, and to each action in it. */
const modules: Record<string, string> = {
  'zeltapp:order': '',
  'zeltapp:order:short-order': `${orderActions} repair delete revokeConfirmFee`,
  'zeltapp:order:long-order': `${orderActions} viewBillPlan addInspect addMaintenance addRepair`,
  'zeltapp:order:short-order1': '',
  'zeltapp:order:long-order1': '',
  'zeltapp:order-sync': 'open close edit sync verify',
  'zeltapp:order-sync-record': '',
  'zeltapp:inventory-occupy-record': '',
  'zeltapp:sync-ota-price': 'retrySyncOTA',
  'zeltapp:stock': 'platoonCar tempUse removeTempUse batchRemoveTempUse',
  'zeltapp:work-order': '',
  'zeltapp:workOrder':
    'details get refuse assign applyReassignment reviewReassignment handle giveCar returnCar changeCar ' +
    'backWarehousing editBackWarehousing closeWork platoonCar platoonCarChange addFees addPay addReimbursement ' +
    'addremark createChangeCarWork',
  'zeltapp:workOrder.signOrder': contractActions,
  'zeltapp:driver-schedule': '',
  'zeltapp:contract':
    'Preview download edit message Withdraw InitiateSigning InitiateCancellation contractToCancel GoSigning ' +
    'NoNeedSign Getcontract Getagain CopySigningLink CopyVoidLink',
  'zeltapp:car-manage':
    'detail add edit stock return fee add-fee add-bill change-license-no changemodel dispose',
  'zeltapp:car-disposal': 'detail fee add-fee',
  'zeltapp:car-return': 'detail fee',
  'zeltapp:car-boxuse': 'location whistle open lock openAndPower lockAndPowerOff powerSupply outage',
  'zeltapp:car-maintenance': 'detail add edit start end close fee',
  'zeltapp:car-repair': 'detail add edit start end close fee',
  'zeltapp:car-inspect': 'detail add edit start end close fee',
  'zeltapp:car-insure': 'detail add edit continuous refund',
  'zeltapp:car-violation': 'add edit handle delete fee qrcode qrcodeCancel addTag call logs',
  'zeltapp:violation-sms': '',
  'zeltapp:member': '',
  'zeltapp:member-person': '',
  'zeltapp:member-enterprise': '',
  'zeltapp:member-manage-member': 'add edit label block restore',
  'zeltapp:member-manage-client': 'add edit',
  'zeltapp:operate-cost':
    'detail createapply createpay check confirmfee financeremit againapply cancel invalidorder',
  'zelapp:1:databoard': '',
}

/** What the workbench shows of the fleet, opens ("…view") and lets the user settle ("…handle"). */
const alerts =
  'caroil caroilview caroilhandle mileage mileageview mileagehandle violationNotDeal maintenanceWait ' +
  'imaintenanceWaitview inspectionWait inspectionWaitview insureCompulsory insureCompulsoryview insureBusiness ' +
  'insureBusinessview abnormal abnormalview movement movementview movementhandle movedays movedaysview ' +
  'movedayshandle inspected inspectedview inspectedhandle electricFenceIn electricFenceInview electricFenceOut ' +
  'electricFenceOutview repairWait costWaitProcessing costWaitPay'

/**
 * Splitting an empty text gives one empty word. The filter drops it, so that a module without
 * actions yields just its own code and not a second one ending in a dot, such as `zeltapp:order.`.
 * It also forgives double spaces.
 */
const words = (text: string) => text.split(' ').filter(Boolean)

/** Every permission code that the app knows. */
export const permissions = [
  ...Object.entries(modules).flatMap(([module, actions]) => [
    module,
    ...words(actions).map((action) => `${module}.${action}`),
  ]),
  ...words(alerts).map((alert) => `zelapp:1:operation:${alert}`),
]
