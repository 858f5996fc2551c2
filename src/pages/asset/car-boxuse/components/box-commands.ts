/** What a box can be told, in the order in which a card offers it. */
export const boxCommands = [
  {
    label: '开门并供电',
    right: 'openAndPower',
    event: 'openAndPowerFn',
    command: 5,
    loading: '正在开门供电',
  },
  {
    label: '锁门并断电',
    right: 'lockAndPowerOff',
    event: 'lockAndPowerOffFn',
    command: 6,
    loading: '正在锁门断电',
  },
  { label: '鸣笛寻车', right: 'whistle', event: 'whistleFn', command: 7, loading: '正在鸣笛寻车' },
  { label: '开门', right: 'open', event: 'openFn', command: 1, loading: '正在开门' },
  { label: '锁门', right: 'lock', event: 'lockFn', command: 2, loading: '正在锁门' },
  { label: '供电', right: 'powerSupply', event: 'powerSupplyFn', command: 3, loading: '正在供电' },
  { label: '断电', right: 'outage', event: 'outageFn', command: 4, loading: '正在断电' },
] as const

/**
 * The union of the entries above. Because of `as const`, `command`, `right` and `event` keep their
 * literal values, so code can narrow on them, and an entry added to the table joins this type by
 * itself.
 */
export type BoxCommand = (typeof boxCommands)[number]
