/** `carSource`: where an order's car comes from. */
export const carSources = [
  { value: 1, label: '门店车辆' },
  { value: 3, label: '跨门店调车' },
]
