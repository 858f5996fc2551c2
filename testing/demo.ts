import type { ResponseOverride } from '../demo-server/core/worlds'
import type { SessionProfile } from '../src/api/login'
import { useUserInfoStore } from '../src/stores/modules/user'

/** Signs the mounted app in. */
export async function signIn() {
  const session = (await (await fetch('/demo/session')).json()) as { profile: SessionProfile }
  useUserInfoStore().setProfile(session.profile)
}

/** Changes the next answer of a path; an empty change lets one pass as it is. */
export const next = (path: string, change: Omit<ResponseOverride, 'path'> = {}) =>
  fetch('/demo/next', { method: 'POST', body: JSON.stringify({ path, ...change }) })
