import type { LeasePlaces } from '../../src/api/order-form'
import { findRecord, recordOf } from '../core/records'
import type { Server } from '../core/types'

export const nonZero = (value?: number | string | null) => Number(value) || undefined

/** Where a form has the car handed out and taken back. Without a return store it comes back where it left. */
export function placesOf(body: LeasePlaces, { data }: Server) {
  const siteId = recordOf(data.stores, body.siteId).id
  const brought = Number(body.sendServiceFlag) === 1 ? body : undefined
  const collected = Number(body.returnServiceFlag) === 1 ? body : undefined
  return {
    siteId,
    sendServiceFlag: brought ? 1 : 0,
    address: brought?.address,
    longitude: nonZero(brought?.longitude),
    latitude: nonZero(brought?.latitude),
    returnSiteId: findRecord(data.stores, body.returnSiteId)?.id ?? siteId,
    returnServiceFlag: collected ? 1 : 0,
    returnAddress: collected?.returnAddress,
    returnLongitude: nonZero(collected?.returnLongitude),
    returnLatitude: nonZero(collected?.returnLatitude),
  }
}
