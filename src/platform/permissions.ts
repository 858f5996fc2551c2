import { systemInfo } from './device'
import { isNative } from './device/native'
import { expectErrand } from './device/outside'
import { overlays } from './device/overlays'
import { showModal } from './feedback'

export type PermissionKey =
  'CAMERA_EXTERNAL_STORAGE' | 'READ_EXTERNAL_STORAGE' | 'EXTERNAL_STORAGE' | 'CALL_PHONE' | 'GET_LOCATION'

/** How the phone stands to a permission: "prompt" until the user has decided for the first time. */
export type PermissionState = 'prompt' | 'prompt-with-rationale' | 'granted' | 'denied'

/** A permission of the phone. */
export interface Permission {
  check: () => Promise<PermissionState>
  request: () => Promise<PermissionState>
}

const reasons: Record<PermissionKey, { title: string; reason: string }> = {
  CAMERA_EXTERNAL_STORAGE: {
    title: '相机和存储权限使用说明',
    reason: '用于拍摄或选择车辆、证件等照片并上传',
  },
  READ_EXTERNAL_STORAGE: { title: '存储权限使用说明', reason: '用于选择合同、保单等文件并上传' },
  EXTERNAL_STORAGE: { title: '存储权限使用说明', reason: '用于选择交车、还车视频并上传' },
  CALL_PHONE: { title: '电话权限使用说明', reason: '用于拨打客户电话' },
  GET_LOCATION: { title: '位置权限使用说明', reason: '用于在地图上显示您附近的地点' },
}

let offering = false

/** Once the user has refused for good, the system asks no more and says nothing: only its settings help. */
export async function offerSettings() {
  if (offering) return
  offering = true
  const settings = await showModal({
    title: '提示',
    content: '操作权限已被拒绝，请手动前往设置',
    confirmText: '立即设置',
  })
  offering = false
  if (!settings) return
  expectErrand()
  void openSettings()
}

/** Asks for those that are not decided yet, and explains why while the system asks. */
export async function askFor(key: PermissionKey, permissions: Permission[]): Promise<1 | 0 | -1> {
  const states = await Promise.all(permissions.map((permission) => permission.check()))
  const open = permissions.filter((_, index) => states[index] === 'prompt')
  if (!open.length) return 1
  overlays.permission = reasons[key]
  const answers: PermissionState[] = []
  try {
    for (const permission of open) answers.push(await permission.request())
  } finally {
    overlays.permission = undefined
  }
  if (answers.every((answer) => answer === 'granted')) return 1
  if (!answers.includes('denied')) return 0
  await offerSettings()
  return -1
}

/** 1 granted, 0 denied this time, -1 refused for good (the user has been led to the settings then). */
export async function premissionCheck(key: PermissionKey): Promise<1 | 0 | -1> {
  if (!isNative || systemInfo().platform === 'ios') return 1
  return askFor(key, (await import('./device/phone-permissions')).permissions[key])
}

/** The system's page of settings for this app; a browser has none. */
export async function openSettings() {
  if (isNative) await (await import('./device/phone-tools')).PhoneTools.openSettings()
}

let allowedOnPhone = true

const pushAllowed = () =>
  isNative ? allowedOnPhone : typeof Notification === 'undefined' || Notification.permission !== 'denied'

/** Whether the phone shows this app's notices. */
export async function notificationsAllowed(): Promise<boolean> {
  if (isNative) {
    const { PhoneTools } = await import('./device/phone-tools')
    allowedOnPhone = (await PhoneTools.notificationsAllowed()).value
  }
  return pushAllowed()
}

/** Whether an iOS permission ("push") is granted, as known since the app last came to the front. */
export const judgeIosPermission = (name: string): boolean => name !== 'push' || pushAllowed()
