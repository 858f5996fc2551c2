import { CapacitorHttp } from '@capacitor/core'
import type { Transfer } from '../http'

/**
 * The rental server answers no other origin than its own, so requests leave by the phone's own client. The body is
 * the text that was signed: a record would be written anew on the way.
 */
export async function phoneRequest(
  { url, method, body, timeout }: Transfer,
  headers: Record<string, string>,
) {
  const { status, data } = await CapacitorHttp.request({
    url: new URL(url).href,
    method,
    headers,
    data: body,
    connectTimeout: timeout,
    readTimeout: timeout,
  })
  return { statusCode: status, data: data as unknown }
}
