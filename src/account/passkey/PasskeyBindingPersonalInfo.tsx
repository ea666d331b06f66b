import { PersonalInfoVerification } from '@/account/deviceBinding/PersonalInfoVerification'
import { ROUTES } from '@/core/tables/routes'
import type { FlowSteps } from '@/forms/kit/FormProgressFooter'
import { useTexts } from '@/i18n/translator'
import { bindPasskey } from './bindPasskey'

const progresses: FlowSteps = {
  [ROUTES.PasskeyBindingPersonalInfo]: { progress: 1, nextStep: 'common:otp_verification' },
  [ROUTES.GenericOtp]: { progress: 2, nextStep: 'passkey:passkeyCreation' },
}

/** Shows the form that identifies the customer before they create a passkey. */
export function PasskeyBindingPersonalInfo() {
  const t = useTexts('passkey')
  return (
    <PersonalInfoVerification
      description={t('binding')}
      progresses={progresses}
      onSubmit={(custId, dob) => bindPasskey({ custId, dob }, progresses)}
    />
  )
}
