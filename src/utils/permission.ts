/** Asks for what a feature needs right before its first use; the message centre tests "push" on iOS. */
export { judgeIosPermission, premissionCheck, type PermissionKey } from '@/platform/permissions'
