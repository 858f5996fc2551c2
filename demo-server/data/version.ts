import type { AppVersionInfo } from '../../src/api/version'

/** The newest version: the installed one, until somebody offers another. Addresses are this server's own. */
export const createAppVersion = (): AppVersionInfo => ({
  version: process.env.VITE_APP_VERSION ?? '4.7.7',
  status: 2,
  updateWay: 2,
  upgradationType: 2,
  downloadUrl: '/demo/package.zip',
  hotPatchUrl: '/demo/package.zip',
  hotPatchIosUrl: '/demo/package.zip',
  versionSize: 1.5,
  promptContent: [
    '1. 交车、还车时照片上传更快，断网后可接着上传',
    '2. 订单列表支持按车牌号后四位查找',
    '3. 修复部分机型日期选择错位的问题',
  ].join('\\r\\n'),
})
