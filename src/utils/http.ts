import { md5 } from '@noble/hashes/legacy.js'
import { bytesToHex } from '@noble/hashes/utils.js'
import { appConfig } from '@/config/settings'
import type { ApiResponse } from '@/api/post'
import { systemInfo, loadSystemInfo } from '@/platform/device'
import { showToast } from '@/platform/feedback'
import {
  addInterceptor,
  request,
  type HttpAnswer,
  type Transfer,
  type TransferKind,
  type TransportFailure,
} from '@/platform/http'
import { relaunch } from '@/platform/pages'
import { pushClientId } from '@/platform/push'
import { appVersion } from '@/platform/runtime'
import { useUserInfoStore } from '@/stores/modules/user'
import { globalData } from './global-data'

// One nonce and one timestamp serve the whole run: the server computes the signature from the same two.
const requestNonce = Array.from({ length: 11 }, () => Math.floor(Math.random() * 10)).join('')
const requestTimestamp = Date.now()

const known = { version: '', pushClientId: '' }
const sessionTicket = () => useUserInfoStore().profile?.ticket

/** Asks the phone for what the headers tell of it, and puts them on every request and upload from now on. */
export function startRequestLayer() {
  void loadSystemInfo()
  void appVersion().then((version) => (known.version = version))
  void pushClientId().then((id) => (known.pushClientId = id))
  for (const kind of ['request', 'uploadFile'] as const) {
    addInterceptor(kind, (transfer) => requestInterceptor(transfer, kind))
  }
}

/** One byte for each character, as the server does it: "张" (5F20) counts as 20. */
export function requestSignature(body = 'undefined') {
  const text = body + requestNonce + requestTimestamp + appConfig.signingConstant
  return bytesToHex(md5(Uint8Array.from({ length: text.length }, (_, index) => text.charCodeAt(index))))
}

export function requestInterceptor(transfer: Transfer, kind: TransferKind) {
  const system = systemInfo()
  transfer.header = {
    ...transfer.header,
    'service-code': 'H5',
    longitude: '116.3318244904881',
    latitude: '39.92064517238347',
    nonce: requestNonce,
    timestamp: requestTimestamp,
    'device-id': system.deviceId,
    cid: known.pushClientId,
    'device-type': system.platform,
    'device-os-version': `${system.brand}-${system.model}-${system.system}`,
    sign: requestSignature(transfer.body),
    'client-type': system.platform === 'ios' ? 2 : 1,
    'app-version': known.version,
    'api-version': appConfig.api_version,
  }
  if (kind === 'request') transfer.header['content-type'] = 'application/json;charset=UTF-8'
  if (!transfer.url.includes('http')) transfer.url = globalData.requestUrl + transfer.url
  transfer.timeout = 30000
  const ticket = sessionTicket()
  if (ticket) transfer.header.ticket = ticket
}

export interface ApiRequest {
  url: string
  method?: string
  data?: unknown
  header?: Record<string, string | number | boolean>
}

/**
 * The one road to the rental server. Shows every refusal and every lost connection itself, so that callers only end
 * their busy state; a session that is over leads to the login page.
 */
export async function httpRequest<Result = unknown>(options: ApiRequest): Promise<ApiResponse<Result>> {
  const ticket = sessionTicket()
  const answer = await request(options).catch((failure: TransportFailure) => {
    void showToast('网络错误，换个网络试试')
    throw failure
  })
  if (answer.statusCode !== 200) throw answer
  const envelope = answer.data as Partial<ApiResponse<Result>> | null
  const code = Number(envelope?.code)
  if (code === 200) return envelope as ApiResponse<Result>
  if (code === 9000) {
    // A late answer speaks of a session that is gone: meanwhile the user is signing in again, or has done so.
    if (ticket !== sessionTicket()) throw answer
    useUserInfoStore().clearProfile()
    void relaunch('/pages/login/login')
  } else {
    void showToast(envelope?.message || '请求错误')
  }
  throw answer
}

export const apiRequest = <Result = unknown>({ method = 'POST', ...options }: ApiRequest) =>
  httpRequest<Result>({ ...options, method })

/** The server's own words for a refusal, if the failure was one. */
export function refusalText(failure: unknown): string | undefined {
  const envelope = (failure as HttpAnswer | undefined)?.data as Partial<ApiResponse> | undefined
  return envelope?.message
}

/** For `catch`: shows the words that came with an HTTP status other than 200, which the layer does not, and fails on. */
export function tellServerFault(failure: unknown): never {
  const text = refusalText(failure)
  if (text && (failure as HttpAnswer).statusCode !== 200) void showToast(text)
  throw failure
}

/** Whether the user may use a feature. Without the menu-permission switch everybody may. */
export function hasPermission(code?: string): boolean {
  if (appConfig.asyncRoutes !== 1 || !code) return true
  return useUserInfoStore().permissons.includes(code)
}
