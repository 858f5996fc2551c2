import { getActivePinia } from 'pinia'
import type { SessionProfile } from '../src/api/login'
import { useUserInfoStore } from '../src/stores/modules/user'
import { mount } from './mount'
import { openWorld } from './world'

/** The company of this test file. */
export const world = openWorld()

/** Sign in before mounting what asks the server at once: refused, its page would give way to the login page. */
export async function signIn() {
  if (!getActivePinia()) await mount({ render: () => null })
  const session = (await (await fetch('/demo/session')).json()) as { profile: SessionProfile }
  useUserInfoStore().setProfile(session.profile)
}

export const { next } = world
