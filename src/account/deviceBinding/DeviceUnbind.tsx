import { useRoute } from '@react-navigation/native'
import { useEffect, useRef } from 'react'
import type { LoginPayload } from '@/account/types'
import { ROUTES } from '@/core/tables/routes'
import type { FlowSteps } from '@/forms/kit/FormProgressFooter'
import { useTexts } from '@/i18n/translator'
import { PersonalInfoVerification } from './PersonalInfoVerification'
import { takeRefusedLogin } from './refusedLogin'
import { unbindOtherDevice } from './unbindOtherDevice'

type Params = {
  /**
   * Called by the close button of this screen and of the one-time password screen. It should ask before it closes them.
   */
  onPressRightBtn?: () => void
  /** Shows a back arrow in the header. */
  allowBack?: boolean
  /** Has no effect. */
  isBinding?: boolean
}

declare module '@/core/navigation' {
  interface RouteParams {
    DeviceBindingUnbind: Params | undefined
  }
}

const progresses: FlowSteps = {
  [ROUTES.DeviceBindingUnbind]: { progress: 1, nextStep: 'common:otp_verification' },
  [ROUTES.GenericOtp]: { progress: 2, nextStep: 'deviceBinding:deviceUnbinding' },
}

/**
 * Shows the form that identifies a customer whose account is bound to another device. After a one-time password the
 * account is bound to this device.
 */
export function DeviceUnbind() {
  const t = useTexts('deviceBinding')
  const { onPressRightBtn } = useRoute().params as Params
  const login = useRef<LoginPayload>(undefined)
  // In an effect, because the login can be taken only once. React may render a component twice before it mounts.
  useEffect(() => void (login.current = takeRefusedLogin()), [])
  return (
    <PersonalInfoVerification
      description={t('personalInfo.descriptionUnbind')}
      progresses={progresses}
      onSubmit={(custId, dob) => unbindOtherDevice(login.current, { custId, dob }, { progresses, onPressRightBtn })}
    />
  )
}
