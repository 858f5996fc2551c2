import type { DateMode, DateValue, WheelType } from './date-wheels'

export interface DatePickerProps {
  mode?: DateMode
  placeholder?: string
  arrow?: boolean
  /** Pattern of the text in the field. */
  format?: string
  /** Pattern of the value that the page gets. */
  valueFormat?: string
  minDate?: DateValue | null
  maxDate?: DateValue | null
  /** Bounds of the mode "time". */
  minHour?: number
  maxHour?: number
  minMinute?: number
  maxMinute?: number
  /** The numbers to offer on a wheel, out of all of its range. */
  filter?: ((type: WheelType, texts: string[]) => string[]) | null
  /** What the wheel shows for a number; it must add no digits. */
  formatter?: ((type: WheelType, text: string) => string) | null
  title?: string
  showToolbar?: boolean
  itemHeight?: string | number
  visibleItemCount?: string | number
  cancelText?: string
  confirmText?: string
  cancelColor?: string
  confirmColor?: string
  closeOnClickOverlay?: boolean
  disabled?: boolean
}
