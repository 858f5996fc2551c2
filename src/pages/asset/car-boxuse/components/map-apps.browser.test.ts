/*
 * Compares the complete links for both platforms, in table order, so a missing app, a changed
 * order or an unescaped character fails the test.
 */
import { expect, test } from 'vitest'
import { mapService } from '@/config/settings'
import { mapAppLinks } from './map-apps'

/**
 * ";" and ":" divide the parts of a marker, while "&", "=" and "#" have a meaning in a query.
 */
const to = { latitude: '30.29', longitude: '120.21', name: '路 1;title:x', address: 'A&lat=0#' }
/**
 * Written out by hand, so the expectation does not lean on the encoding that it checks.
 */
const [name, address] = ['%E8%B7%AF%201%3Btitle%3Ax', 'A%26lat%3D0%23']
const tencent = `qqmap://map/marker?marker=coord:30.29,120.21;title:${name};addr:${address}&referer=${mapService.tencentKey}`
const baidu = `baidumap://map/marker?location=30.29,120.21&coord_type=gcj02&title=${name}&content=${address}`

test.each([
  {
    android: true,
    links: [
      tencent,
      `androidamap://viewMap?sourceApplication=appname&poiname=${name}&lat=30.29&lon=120.21`,
      `${baidu}&src=andr.baidu.zeltEmployee`,
    ],
  },
  {
    android: false,
    links: [
      tencent,
      `iosamap://viewMap?sourceApplication=zeltEmployee&poiname=${name}&lat=30.29&lon=120.21&dev=0`,
      `${baidu}&src=ios.baidu.zeltEmployee`,
      `maps://?q=${address}&ll=30.29,120.21&t=s`,
    ],
  },
])('no name or address adds a parameter to a link (Android: $android)', ({ android, links }) => {
  expect(mapAppLinks(to, android).map(({ url }) => url)).toEqual(links)
})
