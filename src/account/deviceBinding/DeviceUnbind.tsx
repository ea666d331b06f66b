import { useRoute } from '@react-navigation/native'
import { useEffect, useRef } from 'react'
import type { LoginPayload } from '@/account/types'
import { ROUTES } from '@/core/tables/routes'
import type { FlowSteps } from '@/forms/kit/FormProgressFooter'
import { useTexts } from '@/i18n/translator'
import { PersonalInfoVerification } from './PersonalInfoVerification'
import { takeReLogin } from './reLogin'
import { unbindDevice } from './unbindDevice'

type Params = {
  /** Asks before it leaves. The page for the code has it too. */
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

/** Binds an account to this device whose login was refused because it is bound to another. */
export function DeviceUnbind() {
  const t = useTexts('deviceBinding')
  const { onPressRightBtn } = useRoute().params as Params
  const login = useRef<LoginPayload>(undefined)
  // In an effect, because React may draw a page twice before it shows it, and there is one login to take.
  useEffect(() => void (login.current = takeReLogin()), [])
  return (
    <PersonalInfoVerification
      description={t('personalInfo.descriptionUnbind')}
      progresses={progresses}
      onSubmit={(custId, dob) => unbindDevice(login.current, { custId, dob }, { progresses, onPressRightBtn })}
    />
  )
}
