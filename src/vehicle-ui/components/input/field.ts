import { rpx } from '@/platform/rpx'

const inputModes: Record<string, 'numeric' | 'decimal' | 'tel'> = {
  number: 'numeric',
  digit: 'decimal',
  tel: 'tel',
}

/** The phone's keyboard for a kind of text. Numbers stay texts: a number element hides what it can't read. */
export function keyboardOf(type: string) {
  if (type === 'textarea') return {}
  return { type: type === 'password' ? 'password' : 'text', inputmode: inputModes[type] }
}

/** "+86 138-0000 1234" without its country code and what parts the digits, unseen marks included. */
export const plainNumber = (text: string) =>
  text.replace(/[\s.\p{Pd}\p{Ps}\p{Pe}\p{Cf}]/gu, '').replace(/^\+86/, '')

/** "color: red; font-size: 28rpx" as custom properties, which the field's hint takes up. */
export function hintStyle(style: string) {
  const declarations = style.split(';').filter((text) => text.includes(':'))
  return Object.fromEntries(
    declarations.map((text) => {
      const [name, value] = text.split(':') as [string, string]
      return [`--hint-${name.trim()}`, rpx(value.trim())]
    }),
  )
}
