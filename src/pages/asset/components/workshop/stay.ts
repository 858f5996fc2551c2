/*
 * Handles the time a car spends in a workshop, for records that name the two fields differently.
 * `StayNames` maps entry and exit to the record's own fields, from which `newStay` fills the
 * initial times and `stayRules` builds the form's checks.
 */
import { timeText } from '@/utils/time-text'
import { readDate } from '@/vehicle-ui/components/date-picker/date-wheels'
import type { FormRules } from '@/vehicle-ui/components/form/rules'

/** The fields that say when the car goes in, and when it comes out. */
export interface StayNames<Field extends string = string> {
  entered: Field
  left: Field
}

export type Stay<Field extends string> = Partial<Record<Field, string | null>>

export const dayAfter = (time: string) => timeText(readDate(time).add(1, 'day'))

/** From now until this time tomorrow. */
export function newStay<Field extends string>({ entered, left }: StayNames<Field>) {
  // Read once, so that both times derive from the same moment.
  const now = timeText()
  return { [entered]: now, [left]: dayAfter(now) } as Stay<Field>
}

/**
 * The first 16 characters of 'YYYY-MM-DD HH:mm:ss' end at the minute, so times differing only in
 * seconds count as equal.
 */
const minuteOf = (time?: string | null) => time?.slice(0, 16)

export const stayRules = <Field extends string>(
  form: Stay<NoInfer<Field>>,
  { entered, left }: StayNames<Field>,
): FormRules => ({
  [entered]: { required: true, message: '请选择入厂时间' },
  [left]: {
    required: true,
    message: '请选择出厂时间',
    // Reads both times from the form instead of the passed value, so a later change of the entry
    // time counts at the next check.
    validator: (_rule, _value, answer) =>
      answer(minuteOf(form[left]) === minuteOf(form[entered]) ? '出厂时间不能等于入厂时间' : undefined),
  },
})
