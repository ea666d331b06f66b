import type { Permission, PermissionStatus } from './permissions'
import { phone } from './pretendedPhone'

/** Returns what `phone.conditions.permissions` contains for this permission. */
export const requestOne = async (permission: Permission): Promise<PermissionStatus> =>
  phone.conditions.permissions[permission]

/** Returns true if `phone.conditions.permissions` grants all of these. */
export const requestAll = async (permissions: Permission[]): Promise<boolean> =>
  permissions.every(permission => phone.conditions.permissions[permission] === 'granted')
