/*
 * Keeps one chosen store under the storage key `homeSite`; with nothing stored, reading gives all
 * stores.
 */
import type { HomeSite } from '@/config/events'
import { getStorage, setStorage } from '@/platform/storage'

export const allSites = '全部门店'

/** The choice outlives signing out. */
export const readHomeSite = (): HomeSite => getStorage<HomeSite>('homeSite') ?? { name: allSites }
export const keepHomeSite = (site: HomeSite) => setStorage('homeSite', site)
