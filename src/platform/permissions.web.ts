import type { Permission, PermissionStatus } from './permissions'
import { phone } from './simulatedPhone'

/** Returns what `phone.conditions.permissions` contains for this permission. */
export const requestIosPermission = async (permission: Permission): Promise<PermissionStatus> =>
  phone.conditions.permissions[permission]

/** Returns true if `phone.conditions.permissions` grants all these permissions. */
export const requestAndroidPermissions = async (permissions: Permission[]): Promise<boolean> =>
  permissions.every(permission => phone.conditions.permissions[permission] === 'granted')
