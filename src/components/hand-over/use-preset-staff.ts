import { ref } from 'vue'
import type { Id } from '@/api/post'
import { useLateFill } from '@/hooks/use-late-fill'
import { getCurrentEmployee } from '@/utils/current-employee'
import type { HandOver } from './hand-over'

/** Fills in who is likely to hand the car over: whom the order names, else the signed-in user. */
export function usePresetStaff(car: Pick<HandOver, 'staffId' | 'staffName'>) {
  // On a slow network the user may choose somebody meanwhile.
  const fill = useLateFill(car)()
  const presetStaffId = ref<Id | null>()

  async function presetStaff(employeeId?: Id | null, employeeName?: string | null) {
    const staff = employeeId ? { employeeId, employeeName } : await getCurrentEmployee()
    if (staff)
      presetStaffId.value = fill({ staffId: staff.employeeId, staffName: staff.employeeName }).staffId
  }
  return { presetStaffId, presetStaff }
}
