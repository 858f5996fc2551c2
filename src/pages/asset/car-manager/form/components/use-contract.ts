/*
 * Keeps the state around the contract part of a vehicle form: which fields must be entered,
 * whether the money is locked, and which contract belongs to which source. The form itself belongs
 * to the caller and is changed in place. For a saved car, `loadLock` has to run first, as the lock
 * depends on the car and its fees. The lock holds only while the form still has the saved source,
 * so switching away lifts it and switching back restores it.
 */
import { computed, reactive, shallowRef } from 'vue'
import type { CarContract, CarInfo } from '@/api/car'
import { planFields, type Entered } from '@/api/car-register'
import { useRecord } from '@/hooks/use-record'
import { useSubmit } from '@/hooks/use-submit'
import { showModal, showToast } from '@/platform/feedback'
import { openPage } from '@/platform/pages'
import { pick, setFields } from '@/utils'
import type { FormRules } from '@/vehicle-ui/components/form/rules'
import { loadVehicleFees } from '../../components/vehicle-fees'
import { defaultContract, type VehicleForm } from './vehicle-form'

const toEnter = { required: true, message: '请输入' }

/** The contract by which the form's car was bought or borrowed: its rules, its lock and the change of source. */
export function useContract(form: VehicleForm, isNew: boolean) {
  /** A saved contract is taken as it is until its terms are changed. */
  const changed = reactive({ instalments: isNew, rates: false })
  /** Has a saved contract. */
  const car = shallowRef<CarInfo>()
  // Yields nothing to load until `loadLock` has set the car.
  const payments = useRecord(() => car.value && loadVehicleFees(car.value.id))
  // Only fees with `costType` 1 count: those of category 0, and those of category 6 unless their
  // `createNode` is 4.
  const paid = computed(() =>
    payments.record?.carAssetFeeList?.some(
      ({ feeCategory, costType, createNode }) =>
        costType === 1 && (feeCategory === 0 || (feeCategory === 6 && createNode !== 4)),
    ),
  )
  /** Until it is known whether anything was paid, the money can't be changed. */
  const contractMoneyLocked = computed(
    () => car.value?.source === form.source && (payments.missing || !!paid.value),
  )
  // Filled only when a saved car changes its source, and kept as long as this form.
  const contractBySource = new Map<number, Entered<CarContract>>()

  const rules = computed(() => {
    // Amounts and rates are required only with instalments switched on and the money open to
    // change; the pattern for the contract number applies regardless.
    const checked = form.contractCarPurchaseEditVo.useInstallment === 1 && !contractMoneyLocked.value
    const fields: FormRules = {
      contractNo: { pattern: /^[0-9A-Za-z]{0,30}$/, message: '支持填写数字及字母，最多30位' },
      ...(checked &&
        changed.instalments && {
          contractAmount: toEnter,
          lnstalmentNum: toEnter,
          lnstalmentFirstDate: { required: true, message: '请选择' },
        }),
      ...(checked && changed.rates && { initialAmountRate: toEnter, balanceAmountRate: toEnter }),
    }
    // The form looks rules up by path, so `contractNo` becomes
    // `contractCarPurchaseEditVo.contractNo`.
    return Object.fromEntries(
      Object.entries(fields).map(([field, rule]) => [`contractCarPurchaseEditVo.${field}`, rule]),
    )
  })

  function loadLock(saved: CarInfo) {
    if (!saved.contractCarPurchaseEditVo?.id) return
    // Must come before the reload, whose loader reads this car's id.
    car.value = saved
    return payments.reload()
  }

  function setInstalments(useInstallment: number) {
    form.contractCarPurchaseEditVo.useInstallment = useInstallment
    changed.instalments = true
  }

  function setPayMethod(payMethod: number) {
    // The old rates go back to 0 with the new method, and from now on both have to be entered.
    setFields(form.contractCarPurchaseEditVo, { payMethod, initialAmountRate: 0, balanceAmountRate: 0 })
    changed.rates = true
  }

  /** A saved car has a contract for each source; going back brings the earlier one back. */
  async function setSource(source: number) {
    if (!isNew) {
      // Read before the source changes, because the lock compares the form's source with the saved
      // one.
      const loss = contractMoneyLocked.value ? '则已确认的费用及流水状态变更为已作废' : '原付款计划将自动删除'
      // A refusal leaves source, contract and flags as they were.
      if (!(await showModal({ title: '提示', content: `车辆来源变更，${loss}，是否确认变更来源？` }))) return
      // Stored under the old source, so this must happen before `form.source` is set below.
      contractBySource.set(form.source, form.contractCarPurchaseEditVo)
      form.contractCarPurchaseEditVo = contractBySource.get(source) ?? defaultContract()
      changed.instalments = true
    }
    form.source = source
  }

  function datesFit() {
    const { contractSignDate: start, contractEndDate: end } = form.contractCarPurchaseEditVo
    // Compared as text, which orders days correctly if both are written year first with padded
    // parts. Equal days fit, and so does a pair with one day missing.
    const reversed = start && end && start > end
    if (reversed) void showToast('合同结束日期不能早于合同开始日期')
    return !reversed
  }

  const { submit: previewPlan } = useSubmit(async () => {
    const terms = pick(form.contractCarPurchaseEditVo, planFields)
    const refusal = planRefusal(terms)
    if (refusal) return void showToast({ title: refusal, icon: 'none', duration: 2000 })
    // The terms are not in the address: they go over the channel, which exists only once the page
    // has opened.
    const channel = await openPage('/pages/asset/car-manager/form/components/bill-plan')
    channel.emit('viewContractInfoNoId', terms)
  })

  // `reactive` unwraps the refs, so callers read `rules` and `contractMoneyLocked` without
  // `.value`.
  return reactive({
    rules,
    payments,
    contractMoneyLocked,
    loadLock,
    setInstalments,
    setPayMethod,
    setSource,
    datesFit,
    previewPlan,
  })
}

export type ContractState = ReturnType<typeof useContract>

function planRefusal(terms: Entered<CarContract>) {
  const { contractAmount, lnstalmentNum, lnstalmentFirstDate, initialAmount, balanceAmount } = terms
  if (!contractAmount || !lnstalmentNum || !lnstalmentFirstDate) return '请先录入合同总金额、期数、首款付款日'
  // A missing part never exceeds the total: `undefined` becomes NaN, which compares as false, and
  // null becomes 0.
  const tooLarge = [initialAmount, balanceAmount].some((amount) => Number(amount) > Number(contractAmount))
  return tooLarge ? '首付金额或最后一期付款金额不能大于合同总金额' : ''
}
