import Big from 'big.js'

/** A field left empty counts as 0. */
type Decimal = number | string | null | undefined

const fold =
  (operation: 'plus' | 'minus' | 'times' | 'div') =>
  (...values: Decimal[]) =>
    values
      .slice(1)
      .reduce((result: Big, value) => result[operation](value || 0), new Big(values[0] || 0))
      .toNumber()

/** Exact in decimal, from left to right: 0.1 + 0.2 is 0.3. Dividing by 0 throws. */
export const decimalMath = { add: fold('plus'), sub: fold('minus'), mul: fold('times'), div: fold('div') }
