import type { Plugin } from 'postcss'

const length = /(-?\d*\.?\d+)rpx\b/g

/** `12rpx` in a style is 12/750 of the stage's width, on a phone and in a desktop browser alike. */
export function rpx(): Plugin {
  return {
    postcssPlugin: 'rpx',
    Declaration(declaration) {
      if (!declaration.value.includes('rpx')) return
      declaration.value = declaration.value.replace(length, (_, size: string) =>
        Number(size) === 0 ? '0px' : `calc(${size} * var(--rpx))`,
      )
    },
  }
}
