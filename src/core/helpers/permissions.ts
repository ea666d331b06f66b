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

/** Whether the user granted a permission: a boolean on Android, a status on iOS. */
export type PermissionResult = boolean | PermissionStatus

const PERMISSION_FAILED_STATUS: readonly PermissionResult[] = ['blocked', 'denied']

/**
 * Returns whether the user refused a permission, now or earlier. `result` is what `requestPermissions` has returned.
 * Returns false for 'unavailable' too, although the app can't use the camera then.
 */
export const isPermissionRefused = (result: PermissionResult) =>
  result === false || PERMISSION_FAILED_STATUS.includes(result)

/**
 * Asks the user for permissions: for all of them on Android, and only for the first on iOS. Check the result with
 * `isPermissionRefused`, because a refusal on iOS is the text 'blocked', which is truthy.
 *
 * Choosing a photo or a file needs no permission. Google Play doesn't allow this app to request one: see
 * `FORBIDDEN_PERMISSIONS` in app.config.ts.
 */
export async function requestPermissions(permissions: Permission[]): Promise<PermissionResult> {
  const [first] = permissions
  if (!first) return true
  if (device.platform === 'android') return requestAndroidPermissions(permissions)
  return device.platform === 'ios' ? requestIosPermission(first) : true
}

/**
 * Asks the user for access to the camera. `withMicrophone` asks for the microphone too, but only on Android. Check the
 * result with `isPermissionRefused`.
 */
export const requestCameraPermission = (withMicrophone = false) =>
  requestPermissions(withMicrophone ? ['camera', 'microphone'] : ['camera'])

/**
 * The parts of translation keys for a refused permission. The texts explain how to grant it in the phone's settings.
 * Only iOS requests access to photos, and it requests no microphone.
 */
const WORDS = {
  camera: { android: 'camera_failed', ios: 'camera_failed_ios' },
  cameraAndMicrophone: { android: 'camera_and_microphone_failed', ios: 'camera_failed_ios' },
  photos: { android: 'photos_failed', ios: 'photos_failed' },
} as const

/** Opens a popup that explains how to grant a refused permission. Its button opens the phone's settings. */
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
