import { ref } from 'vue'
import type { Id } from '@/api/post'
import { getCurrentEmployee } from '@/utils/current-employee'
import type { HandOver } from './hand-over'

/** Fills in who is likely to hand the car over: whom the order names, else the signed-in user. */
export function usePresetStaff(car: Pick<HandOver, 'staffId' | 'staffName'>) {
  const atFirst = car.staffId
  const presetStaffId = ref<Id | null>()

  async function presetStaff(employeeId?: Id | null, employeeName?: string | null) {
    const staff = employeeId ? { employeeId, employeeName } : await getCurrentEmployee()
    // On a slow network the user may have chosen somebody meanwhile.
    if (!staff || car.staffId !== atFirst) return
    car.staffId = presetStaffId.value = staff.employeeId
    car.staffName = staff.employeeName
  }
  return { presetStaffId, presetStaff }
}
