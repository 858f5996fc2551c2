/** Each text broken into lines of at most ten signs, for a tooltip. */
export const shortLines = (...texts: string[]) =>
  texts.flatMap((text) => text.match(/.{1,10}/gu) ?? []).join('\n')
