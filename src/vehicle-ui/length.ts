import { rpx } from '@/platform/rpx'

const isNumber = (value: number | string) => String(value).trim() !== '' && Number.isFinite(Number(value))

/** A length given as a property: a plain number is in rpx, any other text ("100%", "12px") a length of its own. */
export function toLength(value: number | string): string {
  return isNumber(value) ? rpx(Number(value)) : rpx(String(value))
}
