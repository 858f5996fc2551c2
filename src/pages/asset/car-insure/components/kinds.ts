/** By `insureKind`. */
export const kindNames = ['交强险', '商业险'] as const
