import { PersonalInfoVerification } from '@/account/deviceBinding/PersonalInfoVerification'
import { ROUTES } from '@/core/tables/routes'
import { useTexts } from '@/i18n/translator'
import { bindPasskey } from './bindPasskey'

/** Makes sure that it is the customer who gets a passkey. */
export function PasskeyBindingPersonalInfo() {
  const t = useTexts('passkey')
  const progresses = {
    [ROUTES.PasskeyBindingPersonalInfo]: { progress: 1, nextStep: t('common:otp_verification') },
    [ROUTES.GenericOtp]: { progress: 2, nextStep: t('passkeyCreation') },
  }
  return (
    <PersonalInfoVerification
      description={t('binding')}
      progresses={progresses}
      onSubmit={(custId, dob) => bindPasskey({ custId, dob }, progresses)}
    />
  )
}
