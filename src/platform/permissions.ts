export type PermissionKey =
  'CAMERA_EXTERNAL_STORAGE' | 'READ_EXTERNAL_STORAGE' | 'EXTERNAL_STORAGE' | 'CALL_PHONE' | 'GET_LOCATION'

/** 1 granted, 0 denied this time, -1 refused for good (the user has been led to the settings then). */
export async function premissionCheck(_key: PermissionKey): Promise<1 | 0 | -1> {
  return 1
}

/** Whether an iOS permission ("push") is granted. */
export function judgeIosPermission(_name: string): boolean {
  return true
}
