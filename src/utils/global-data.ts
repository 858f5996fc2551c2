import { reactive } from 'vue'
import { appConfig, environmentTable, type EnvironmentName } from '@/config/settings'
import { getStorage, setStorage } from '@/platform/storage'

/** The server environment in which the app runs. */
export const globalData = reactive({
  env: 'prod' as EnvironmentName,
  /** Without a trailing "/". */
  requestUrl: '',
  requestImgUrl: '',
})

function apply(name: EnvironmentName) {
  const { apiHost, imgUrl } = environmentTable[name]
  Object.assign(globalData, { env: name, requestUrl: apiHost + appConfig.apiBaseUrl, requestImgUrl: imgUrl })
}

/** The environment chosen in an earlier run, else "prod". */
export function restoreEnvironment() {
  const stored = getStorage<EnvironmentName>('env_v')
  apply(stored && stored in environmentTable ? stored : 'prod')
}

/** Takes effect with the next request and lasts over restarts. */
export function switchEnvironment(name: EnvironmentName) {
  setStorage('env_v', name)
  apply(name)
}
