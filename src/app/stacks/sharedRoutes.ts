import { goBack } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import type { Screen } from '@/ui/stack/ScreenStack'
import { comingSoon } from './ComingSoon'

/** Both stacks have these. */
export const sharedRoutes: Screen[] = [
  {
    name: ROUTES.BiometricLogin,
    title: 'biometric:biometric_login',
    getComponent: comingSoon,
    params: { allowBack: false },
  },
  {
    name: ROUTES.PasskeyBinding,
    title: 'passkey:title',
    getComponent: comingSoon,
    params: { allowBack: false, onPressRightBtn: goBack },
  },
  {
    name: ROUTES.PasskeyBindingPersonalInfo,
    title: 'common:personal_info',
    getComponent: comingSoon,
    params: { allowBack: false, onPressRightBtn: goBack },
  },
  {
    name: ROUTES.DeviceBindingUnbind,
    title: 'common:personal_info',
    getComponent: comingSoon,
    params: { allowBack: false, onPressRightBtn: goBack },
  },
  {
    name: ROUTES.GenericOtp,
    title: 'common:otp_verification',
    getComponent: comingSoon,
    params: { allowBack: false },
  },
]
