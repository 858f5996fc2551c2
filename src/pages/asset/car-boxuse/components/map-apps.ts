import { mapService } from '@/config/settings'

/** In the map's coordinates (GCJ-02). */
export interface Destination {
  latitude: string
  longitude: string
  name: string
  address: string
}

interface MapApp {
  title: string
  key: string
  androidPackage: string
  link(to: Destination, android: boolean): string
}

/** Encodes each value by itself: an "&" or ";" in an address must not start a parameter of the other app. */
const uri = (texts: TemplateStringsArray, ...values: string[]) =>
  String.raw(texts, ...values.map(encodeURIComponent))

const mapAppTable: MapApp[] = [
  {
    title: '腾讯地图',
    key: 'qqmap',
    androidPackage: 'com.tencent.map',
    link: ({ latitude, longitude, name, address }) =>
      uri`qqmap://map/marker?marker=coord:${latitude},${longitude};title:${name};addr:${address}&referer=${mapService.tencentKey}`,
  },
  {
    title: '高德地图',
    key: 'amap',
    androidPackage: 'com.autonavi.minimap',
    link: ({ latitude, longitude, name }, android) =>
      android
        ? uri`androidamap://viewMap?sourceApplication=appname&poiname=${name}&lat=${latitude}&lon=${longitude}`
        : uri`iosamap://viewMap?sourceApplication=zeltEmployee&poiname=${name}&lat=${latitude}&lon=${longitude}&dev=0`,
  },
  {
    title: '百度地图',
    key: 'baidumap',
    androidPackage: 'com.baidu.BaiduMap',
    link: ({ latitude, longitude, name, address }, android) =>
      uri`baidumap://map/marker?location=${latitude},${longitude}&coord_type=gcj02&title=${name}&content=${address}` +
      `&src=${android ? 'andr.baidu.zeltEmployee' : 'ios.baidu.zeltEmployee'}`,
  },
  {
    title: 'Apple地图',
    key: 'applemap',
    androidPackage: 'com.apple.Maps',
    link: ({ latitude, longitude, address }) => uri`maps://?q=${address}&ll=${latitude},${longitude}&t=s`,
  },
]

/** The map apps that such a phone may have, each with its link to the destination. */
export const mapAppLinks = (to: Destination, android: boolean) =>
  mapAppTable
    .filter(({ key }) => !android || key !== 'applemap')
    .map(({ title, androidPackage, link }) => ({ title, androidPackage, url: link(to, android) }))
