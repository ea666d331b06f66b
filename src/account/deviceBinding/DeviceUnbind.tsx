import { useRoute } from '@react-navigation/native'
import { useEffect, useRef } from 'react'
import type { LoginPayload } from '@/account/types'
import { ROUTES } from '@/core/tables/routes'
import type { FlowSteps } from '@/forms/kit/FormProgressFooter'
import { useTexts } from '@/i18n/translator'
import { PersonalInfoVerification } from './PersonalInfoVerification'
import { takeRefusedLogin } from './refusedLogin'
import { unbindDevice } from './unbindDevice'

type Params = {
  /** Called by the close button of this screen and of the one-time password screen. Asks before it leaves. */
  onPressRightBtn?: () => void
  allowBack?: boolean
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

/** Binds the account to this device, after a login was refused because it is bound to another one. */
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
      onSubmit={(custId, dob) => unbindDevice(login.current, { custId, dob }, { progresses, onPressRightBtn })}
    />
  )
}
