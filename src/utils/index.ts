import { setClipboard } from '@/platform/device'
import { showToast } from '@/platform/feedback'

type Money = number | string

/** 0 counts as a value, the empty text does not. */
export const hasValue = (value: unknown) => !!value || value === 0

export const valueWithUnit = (value: unknown, unit = '元') => (hasValue(value) ? `${value} ${unit}` : '-')

/** The value moved within its limits; where they cross, `least` wins. */
export const clamp = (value: number, least: number, most: number) => Math.max(least, Math.min(value, most))

export const deepClone = <T>(value: T): T => JSON.parse(JSON.stringify(value)) as T

/** The record's fields of these names, those that it lacks as `undefined`. */
export const pick = <Item extends object, Field extends keyof Item>(record: Item, fields: readonly Field[]) =>
  Object.fromEntries(fields.map((field) => [field, record[field]])) as Pick<Item, Field>

/** What the server leaves empty comes as null. */
type Fields<Item> = { [Field in keyof Item]?: Item[Field] | null }

/** `Object.assign` for fields that are written out: one that the item doesn't have is a type error. */
export const setFields = <Item extends object>(item: Item, ...fields: Fields<NoInfer<Item>>[]): Item =>
  Object.assign(item, ...fields)

/** To the cent, rounded in the steps that the server's own sums take. */
const toCents = (sum: number) => Math.round(Number(sum.toFixed(3)) * 100) / 100

export const addMoney = (a: Money = 0, b: Money = 0) => toCents(Number(a) + Number(b))
export const sumMoney = (amounts: (Money | null | undefined)[]) =>
  amounts.reduce((sum: number, amount) => addMoney(sum, amount || 0), 0)
export const subtractMoney = (a: Money = 0, b: Money = 0) => toCents(Number(a) - Number(b))

/** Plain "name=value" pairs; a page's query is given to `openPage` as a record instead. */
export function toQueryString(record: Record<string, unknown>) {
  return Object.entries(record)
    .filter(([, value]) => value !== null && value !== undefined)
    .map(([name, value]) => `${name}=${value}`)
    .join('&')
}

export async function copyText(text: string) {
  await setClipboard(text)
  void showToast('已复制')
}

/** "1,234,567.891": the whole part grouped, the fraction as it is. */
export function numFormatThousands(value: unknown, zeroWithCents = false): string {
  if (!value || Number(value) === 0) return zeroWithCents ? '0.00' : '0'
  const text = String(value)
  const whole = String(Math.abs(parseInt(text, 10))).replace(/\B(?=(\d{3})+$)/g, ',')
  const fraction = text.includes('.') ? `.${text.split('.')[1]}` : ''
  return (Number(value) < 0 ? '-' : '') + whole + fraction
}

export function roundToDigits(value: Money, digits?: number, asText?: false): number
export function roundToDigits(value: Money, digits: number, asText: true): string
export function roundToDigits(value: Money, digits = 10, asText = false) {
  const text = Number(value).toFixed(clamp(digits, 0, 20))
  return asText ? text : Number(text)
}

export const toInt = (value: unknown) => parseInt(String(value), 10)
export const isBoolText = (value: unknown) => /^(true|false)$/i.test(String(value))
export const isTrueText = (value: unknown) => /^true$/i.test(String(value))

export function addCssUnit(value: unknown, unit = 'px') {
  if (!hasValue(value)) return ''
  return /%|px|rem/.test(String(value)) ? (value as string) : `${value}${unit}`
}
