type Range = [low: number, high: number]

/** The readable step (1, 2, 3 or 5 times a power of ten) that is nearest to the value. */
function niceStep(value: number) {
  let exponent = value ? Math.floor(Math.log(value) / Math.LN10) : 0
  // The logarithm of 1000 falls just short of 3.
  if (value / 10 ** exponent >= 10) exponent++
  const leading = value / 10 ** exponent
  const mantissa = leading < 1.5 ? 1 : leading < 2.5 ? 2 : leading < 4 ? 3 : leading < 7 ? 5 : 10
  const step = mantissa * 10 ** exponent
  return exponent >= -20 ? Number(step.toFixed(Math.max(-exponent, 0))) : step
}

function withSpan([low, high]: Range): Range {
  if (low === high) [low, high] = low ? [low - low / 2, high + low / 2] : [0, 1]
  if (!Number.isFinite(high - low)) return [0, 1]
  return high < low ? [high, low] : [low, high]
}

/** The step of which both ends of `niceAxisRange` are multiples. */
export function niceAxisStep(splits: number | undefined, range: Range) {
  const [low, high] = withSpan(range)
  return niceStep((high - low) / (splits || 5))
}

/** The range, widened to multiples of a readable step. */
export function niceAxisRange(splits: number | undefined, range: Range): Range {
  const [low, high] = withSpan(range)
  const step = niceAxisStep(splits, range)
  const atStep = (steps: number) => Number((steps * step).toFixed(10))
  return [atStep(Math.floor(low / step)), atStep(Math.ceil(high / step))]
}
