import type { Id } from '@/api/post'

/** What the server says of a car or of a time in which it is taken. */
export const stockTag = {
  free: 0,
  offlineOrder: 1,
  channelOrder: 2,
  workshop: 3,
  overdue: 4,
  conflict: 5,
  other: 6,
  held: 7,
  lent: 8,
  lentOverdue: 9,
  order: 10,
} as const

const green = { background: '#d8f3bd', stripe: '#98cf60' }
const blue = { background: '#dceeff', stripe: '#1890ff' }

/** Of the grid's bars, and of the squares that explain them. */
export const barColours: Record<Id, { background: string; stripe: string } | undefined> = {
  [stockTag.offlineOrder]: green,
  [stockTag.channelOrder]: { background: '#d1e9ff', stripe: '#3fafff' },
  [stockTag.workshop]: blue,
  [stockTag.overdue]: { background: '#efeaff', stripe: '#6352ff' },
  [stockTag.conflict]: { background: '#fdedef', stripe: '#ff4f65' },
  [stockTag.other]: { background: '#f2f2f3', stripe: '#8790a3' },
  [stockTag.held]: blue,
  [stockTag.lent]: blue,
  [stockTag.lentOverdue]: blue,
  [stockTag.order]: green,
}

/** Of the plates on a model's card; a free car has none. */
export const plateColours: Record<number, string | undefined> = {
  [stockTag.offlineOrder]: '#99db6e',
  [stockTag.channelOrder]: '#7299ff',
  [stockTag.workshop]: '#f6d45f',
  [stockTag.overdue]: '#998eff',
  [stockTag.conflict]: '#ff7889',
  [stockTag.other]: '#b7bfd0',
  [stockTag.held]: '#ffca4f',
  [stockTag.lent]: '#6edbd7',
  [stockTag.lentOverdue]: '#ff4fb0',
}
