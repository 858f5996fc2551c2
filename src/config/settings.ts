import { absoluteAddress } from '@/platform/runtime'

/** Build settings; .env holds values that work with the demo server. */
const env = import.meta.env

export const appConfig = {
  /** Follows the API host in the request base URL. */
  apiBaseUrl: env.VITE_API_BASE_URL,
  /** Request header "api-version". */
  api_version: env.VITE_API_VERSION,
  /** 1: permission codes are enforced. */
  asyncRoutes: Number(env.VITE_ASYNC_ROUTES),
  /** Build label on the mine tab outside "prod". */
  version: env.VITE_BUILD_LABEL,
  /** The secret at the end of the text that is signed. */
  signingConstant: env.VITE_SIGNING_CONSTANT,
  environmentPassword: env.VITE_ENVIRONMENT_PASSWORD,
}

/** Remote documents that the app shows as they are. */
export const documents = {
  privacy: absoluteAddress(env.VITE_PRIVACY_ADDRESS),
  agreement: absoluteAddress(env.VITE_AGREEMENT_ADDRESS),
}

/** Where this app stands in the app stores, and its mini-program in WeChat. */
export const storeIds = {
  appGallery: env.VITE_APP_GALLERY_ID,
  appStore: env.VITE_APP_STORE_ID,
  miniProgram: env.VITE_MINI_PROGRAM_ID,
}

/** Whom a company calls to register with 铁行 and with 飞租: lines of a name and a number, parted by commas. */
export const channelContacts = {
  tiexing: env.VITE_TIEXING_CONTACTS as string,
  feizu: env.VITE_FEIZU_CONTACTS as string,
}

/** The outside map web service. `tiles` holds the places of {x}, {y} and {z}. */
export const mapService = {
  address: absoluteAddress(env.VITE_MAP_SERVICE_ADDRESS),
  key: env.VITE_MAP_SERVICE_KEY,
  tiles: env.VITE_MAP_TILE_ADDRESS,
  /** The developer key that a link to the Tencent map app names as its `referer`. */
  tencentKey: env.VITE_TENCENT_MAP_KEY,
}

export interface Environment {
  apiHost: string
  /** Without a trailing "/". */
  imgUrl: string
}

export type EnvironmentName = 'dev' | 'test' | 'test02' | 'pre' | 'prod'

const environment = (apiHost: string, imgUrl: string): Environment => ({
  apiHost: absoluteAddress(apiHost),
  imgUrl: absoluteAddress(imgUrl),
})

export const environmentTable: Record<EnvironmentName, Environment> = {
  dev: environment(env.VITE_DEV_API_HOST, env.VITE_DEV_IMG_URL),
  test: environment(env.VITE_TEST_API_HOST, env.VITE_TEST_IMG_URL),
  test02: environment(env.VITE_TEST02_API_HOST, env.VITE_TEST02_IMG_URL),
  pre: environment(env.VITE_PRE_API_HOST, env.VITE_PRE_IMG_URL),
  prod: environment(env.VITE_PROD_API_HOST, env.VITE_PROD_IMG_URL),
}
