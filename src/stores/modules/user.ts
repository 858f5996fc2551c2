import { defineStore } from 'pinia'
import { computed, reactive, toRefs, watch } from 'vue'
import {
  fetchEnterpriseDetail,
  mainIndexInfo,
  mainMenus,
  type EnterpriseDetail,
  type IndexInfo,
} from '@/api/main'
import type { SessionProfile } from '@/api/login'
import { getStorage, setStorage } from '@/platform/storage'

interface UserInfo {
  profile?: SessionProfile
  /** The user's permission codes. */
  permissons: string[]
  indexInfo: Partial<IndexInfo>
  enterpriseDetail: Partial<EnterpriseDetail>
}

const empty = (): UserInfo => ({ profile: undefined, permissons: [], indexInfo: {}, enterpriseDetail: {} })

function readStored(): Partial<UserInfo> {
  try {
    return JSON.parse(getStorage<string>('userInfoStore') ?? '{}') as Partial<UserInfo>
  } catch {
    return {}
  }
}

/** Who is signed in, what they may do, and their company. Outlives the app's restarts. */
export const useUserInfoStore = defineStore('userInfoStore', () => {
  const state = reactive<UserInfo>({ ...empty(), ...readStored() })
  watch(state, () => setStorage('userInfoStore', JSON.stringify(state)), { flush: 'sync', deep: true })

  const epServiceTypes = computed(() => state.enterpriseDetail.userServiceTypes)
  const offers = (type: number) => computed(() => !!epServiceTypes.value?.includes(type))

  function setProfile(profile: SessionProfile) {
    state.profile = profile
  }

  function clearProfile() {
    state.profile = undefined
    state.enterpriseDetail = {}
  }

  async function setUserPermission() {
    const { profile } = state
    const { result } = await mainMenus()
    // A late answer must not give its rights to whoever has signed in since.
    if (state.profile === profile) state.permissons = result.map((menu) => menu.key)
    return 'ok'
  }

  /** The session outlives a sign-in whose rights did not load. */
  async function ensurePermissions() {
    if (!state.permissons.length) await setUserPermission()
  }

  /** The app goes on with the summary that it has when this fails. */
  async function setIndexInfo() {
    const answer = await mainIndexInfo().catch(() => undefined)
    if (answer) state.indexInfo = answer.result
  }

  async function setEpDetail(storedWillDo = true): Promise<Partial<EnterpriseDetail>> {
    if (storedWillDo && Object.keys(state.enterpriseDetail).length) return state.enterpriseDetail
    const { profile } = state
    const { result } = await fetchEnterpriseDetail()
    // Whoever signed out meanwhile must not leave their company to the next user.
    if (state.profile === profile) state.enterpriseDetail = result
    return result
  }

  return {
    ...toRefs(state),
    epServiceTypes,
    epServiceIncludeShortOrder: offers(1),
    epServiceIncludeLongOrder: offers(2),
    epChannelOrderSync: computed(() => state.enterpriseDetail.channelOrderSync),
    epChannelOrderMaintenance: computed(() => state.enterpriseDetail.channelOrderMaintenance),
    setProfile,
    clearProfile,
    setUserPermission,
    ensurePermissions,
    setIndexInfo,
    setEpDetail,
    /** Tests the user's own list, whatever the menu-permission switch says. */
    v_auth: (code: string) => state.permissons.includes(code),
  }
})
