/** The two ends of a lease: their fields in the form, and their words. */
export const sides = {
  site: {
    label: '取车门店',
    chooser: 'site_listBystaff',
    serviceLabel: '取车类型',
    services: ['到店取车', '上门送车'],
    placeholder: '请输入上门送车地址',
    unpicked: '暂未选择上门送车地址',
    id: 'siteId',
    name: 'siteName',
    flag: 'sendServiceFlag',
    address: 'address',
    longitude: 'longitude',
    latitude: 'latitude',
  },
  returnSite: {
    label: '还车门店',
    chooser: 'site_lease_list',
    serviceLabel: '还车类型',
    services: ['到店还车', '上门取车'],
    placeholder: '请输入上门取车地址',
    unpicked: '暂未选择上门取车地址',
    id: 'returnSiteId',
    name: 'returnSiteName',
    flag: 'returnServiceFlag',
    address: 'returnAddress',
    longitude: 'returnLongitude',
    latitude: 'returnLatitude',
  },
} as const

/** A store has settings and return stores for each kind of order. */
export const storeTerms = {
  'short-order': { config: 'shortSiteConfig', orderType: undefined },
  'long-order': { config: 'longSiteConfig', orderType: 0 },
} as const
