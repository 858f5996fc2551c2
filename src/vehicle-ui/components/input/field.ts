import { rpx } from '@/platform/rpx'

/** The phone's keyboard for a kind of text. Numbers stay texts: a number element hides what it can't read. */
export function keyboardOf(type: string) {
  const modes: Record<string, string> = { number: 'numeric', digit: 'decimal', tel: 'tel' }
  return { type: type === 'password' ? 'password' : 'text', inputmode: modes[type] as 'text' | undefined }
}

/** "color: red; font-size: 28rpx" as custom properties, which the field's hint takes up. */
export function hintStyle(style: string) {
  const entries = style.split(';').filter((line) => line.includes(':'))
  return Object.fromEntries(
    entries.map((line) => {
      const [name, ...value] = line.split(':')
      return [`--hint-${name!.trim()}`, rpx(value.join(':').trim())]
    }),
  )
}
