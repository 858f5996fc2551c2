import type { AddressRow } from '../support/addresses'

const lists = [
  'caroilmileage',
  'carmileage',
  'carabnormal',
  'carabnormalmove',
  'cardaysnomove',
  'carinspected',
  'outfence',
] as const
const card = '.record-card .header'

export default [
  ...lists.flatMap((list): AddressRow[] => [
    { route: `pages/operate/${list}` },
    { route: `pages/operate/${list}detail`, from: `pages/operate/${list}`, taps: [card] },
  ]),
  {
    route: 'pages/operate/cardaysnomovedetail',
    name: 'handled',
    from: 'pages/operate/cardaysnomove',
    taps: ['role=tab[name="已处理"]', card],
  },
  { route: 'pages/operate/comefence' },
  // No page leads here: it shows the alert that was tapped last.
  {
    route: 'pages/operate/comefencedetail',
    from: 'pages/operate/comefence',
    taps: [card, (app) => app.open('pages/operate/comefencedetail')],
  },
  { route: 'pages/operate/upmaintenance' },
  { route: 'pages/operate/upyearannually' },
  { route: 'pages/operate/jqinsure' },
  { route: 'pages/operate/businessinsure' },
  { route: 'pages/asset/car-boxuse/list' },
  {
    route: 'pages/asset/car-boxuse/show-map',
    query: { latitude: 30.2916, longitude: 120.2107, licenseNo: '浙A12345' },
  },
] satisfies AddressRow[]
