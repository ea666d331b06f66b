import { goBack, navigate } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { i18n } from '@/i18n/translator'
import { device } from '@/platform/device'
import { links } from '@/platform/links'
import {
  requestAndroidPermissions,
  requestIosPermission,
  type Permission,
  type PermissionStatus,
} from '@/platform/permissions'

/** Android returns a boolean, iOS a status. */
export type PermissionResult = boolean | PermissionStatus

const PERMISSION_FAILED_STATUS: readonly PermissionResult[] = ['blocked', 'denied']

export const isPermissionRefused = (result: PermissionResult) =>
  result === false || PERMISSION_FAILED_STATUS.includes(result)

/**
 * Requests all permissions on Android, and only the first on iOS. Files need no permission: see `FORBIDDEN_PERMISSIONS`
 * in app.config.ts.
 */
export async function requestPermissions(permissions: Permission[]): Promise<PermissionResult> {
  const [first] = permissions
  if (!first) return true
  if (device.platform === 'android') return requestAndroidPermissions(permissions)
  return device.platform === 'ios' ? requestIosPermission(first) : true
}

export const requestCameraPermission = (withMicrophone = false) =>
  requestPermissions(withMicrophone ? ['camera', 'microphone'] : ['camera'])

/**
 * The texts that explain how to grant a refused permission. On iOS the settings that open have the switches themselves,
 * and no microphone is requested. Only iOS requests access to photos.
 */
const WORDS = {
  camera: { android: 'camera_failed', ios: 'camera_failed_ios' },
  cameraAndMicrophone: { android: 'camera_and_microphone_failed', ios: 'camera_failed_ios' },
  photos: { android: 'photos_failed', ios: 'photos_failed' },
} as const

/** Shows how to grant a refused permission, with a button that opens the phone's settings. */
export function onPermissionDenied(refused: keyof typeof WORDS) {
  const words = WORDS[refused][device.platform === 'ios' ? 'ios' : 'android']
  const t = (text: 'title' | 'message' | 'primary_btn' | 'secondary_btn') =>
    i18n.t(`common:permission.${words}.${text}`)
  navigate(ROUTES.PopUp, {
    header: t('title'),
    message: t('message'),
    primaryBtnTitle: t('primary_btn'),
    primaryBtnOnClick: async () => {
      await links.openSettings()
      goBack()
    },
    secondaryBtnTitle: t('secondary_btn'),
    secondaryBtnOnClick: goBack,
  })
}
