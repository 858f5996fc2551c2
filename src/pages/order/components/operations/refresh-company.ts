import { useUserInfoStore } from '@/stores/modules/user'

let asking: Promise<unknown> | undefined

/** The company's switches decide on operations. Cards come by the dozen: one question serves them all. */
export function refreshCompany() {
  asking ??= useUserInfoStore()
    .setEpDetail(false)
    .catch(() => undefined)
    .finally(() => (asking = undefined))
}
