import { Camera } from '@capacitor/camera'
import { Filesystem } from '@capacitor/filesystem'
import { Geolocation } from '@capacitor/geolocation'
import type { Permission, PermissionKey, PermissionState } from '../permissions'

const camera: Permission = {
  check: async () => (await Camera.checkPermissions()).camera as PermissionState,
  request: async () =>
    (await Camera.requestPermissions({ permissions: ['camera'] })).camera as PermissionState,
}

/** Newer phones hand over what the user picked without a permission, and answer "granted". */
const storage: Permission = {
  check: async () => (await Filesystem.checkPermissions()).publicStorage,
  request: async () => (await Filesystem.requestPermissions()).publicStorage,
}

const location: Permission = {
  // Fails while the phone's location services are off; reading the position then says so.
  check: () =>
    Geolocation.checkPermissions().then(
      ({ coarseLocation }) => coarseLocation,
      () => 'granted',
    ),
  request: async () => (await Geolocation.requestPermissions()).coarseLocation,
}

export const permissions: Record<PermissionKey, Permission[]> = {
  CAMERA_EXTERNAL_STORAGE: [camera, storage],
  READ_EXTERNAL_STORAGE: [storage],
  EXTERNAL_STORAGE: [storage],
  // The number goes to the dialler, which needs none.
  CALL_PHONE: [],
  GET_LOCATION: [location],
}
