/** The travel platforms on which a company offers its cars, by the ids that its record and its accounts name. */
export const channelNames: Record<number, string> = {
  2: '悟空',
  3: '哈啰',
  4: '携程',
  5: '飞猪',
  6: '滴滴',
  7: '铁行',
  8: '飞租',
}
