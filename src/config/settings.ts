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
  /** Closes the text that is signed. */
  signingConstant: env.VITE_SIGNING_CONSTANT,
  environmentPassword: env.VITE_ENVIRONMENT_PASSWORD,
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
