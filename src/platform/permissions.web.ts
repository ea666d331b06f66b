import type { Permission, PermissionStatus } from './permissions'
import { phone } from './pretendedPhone'

export const requestOne = async (permission: Permission): Promise<PermissionStatus> =>
  phone.conditions.permissions[permission]

export const requestAll = async (permissions: Permission[]): Promise<boolean> =>
  permissions.every(permission => phone.conditions.permissions[permission] === 'granted')
