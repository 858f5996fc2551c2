import type { SessionProfile } from '../src/api/login'
import { useUserInfoStore } from '../src/stores/modules/user'
import { openWorld } from './world'

/** The company of this test file. */
export const world = openWorld()

/** Signs the mounted app in. */
export async function signIn() {
  const session = (await (await fetch('/demo/session')).json()) as { profile: SessionProfile }
  useUserInfoStore().setProfile(session.profile)
}

export const { next } = world
