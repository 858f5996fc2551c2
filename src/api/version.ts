import { post } from './post'

export interface AppVersionInfo {
  /** Whole numbers separated by dots. */
  version: string
  /** 2: nothing is offered. */
  status: number
  /** 1 full installation package, 2 hot patch, 3 app store. */
  updateWay: number
  /** 2: optional; anything else is forced. */
  upgradationType: number
  /** Opened by the system: the package or the store's page. */
  downloadUrl: string
  hotPatchUrl: string
  hotPatchIosUrl: string
  /** Megabytes. */
  versionSize: number
  /** The update notes. */
  promptContent: string
}

/** Null when no version was ever released. */
export const appVersionGetNewVersion = post('/V5/appVersion/getNewVersion')<void, AppVersionInfo | null>
