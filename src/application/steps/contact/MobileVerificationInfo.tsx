/*
 * Collects a visitor's mobile number, e-mail address and consents, then requests a one-time
 * password. The form validates against its schema, and submitting dispatches the request with the
 * number, the country code and the page that follows verification. The password screen opens only
 * from the success callback.
 */
import { FIREBASE_EVENT, handleEventLogger } from '@/core/analyticsEvents'
import { getFormProgress } from '@/core/helpers/sections'
import { trackCurrentScreen, navigate } from '@/core/navigation'
import { otpRequestReducer } from '@/core/otpSlice'
import { store } from '@/core/store'
import { CONTACT_FORM } from '@/core/tables/formNames'
import { ROUTES } from '@/core/tables/routes'
import { FormContainer } from '@/forms/kit/FormContainer'
import { FormFooter } from '@/forms/kit/FormFooter'
import { useForm } from '@/forms/useForm'
import { mobileVerificationInfoSchema } from '@/forms/validation'
import { useTexts } from '@/i18n/translator'
import { useHasConsentTexts } from '@/shared/consent/useHasConsentTexts'
import { MissingTerms } from '@/shared/terms/MissingTerms'
import { MobileVerificationForm } from './MobileVerificationForm'

/** Shows the step for a visitor's contact details. Its button requests a one-time password for the mobile number. */
export function MobileVerificationInfo() {
  const t = useTexts()
  const form = useForm({ formId: CONTACT_FORM, schema: mobileVerificationInfoSchema })
  // The consents can't be given without their wording, so the whole step is replaced when these
  // texts are missing.
  const canRead = useHasConsentTexts('statements', 'thirdParties')
  if (!canRead) return <MissingTerms />
  return (
    <FormContainer
      form={form}
      onSubmit={({ mobilePhoneNo: mobileNo = '' }) => {
        void handleEventLogger(FIREBASE_EVENT.button.swa.dmConsentConfirm)
        const isHere = trackCurrentScreen()
        store.dispatch(
          otpRequestReducer({
            countryCode: '852',
            mobileNo,
            usage: 'SWA',
            nextPage: ROUTES.LoanRequest,
            // The answer can arrive after the applicant has moved on. `isHere` was taken at
            // submission, so a late success doesn't pull them to the password screen. `nextPage`
            // is a separate target, `LoanRequest`, carried along in the request.
            successCallback: () => isHere() && navigate(ROUTES.OtpPage),
          }),
        )
      }}
      footer={<FormFooter keyboardFirst progress={getFormProgress({ current: 1 })} stepLabel={t('otp_verification')} />}
    >
      <MobileVerificationForm />
    </FormContainer>
  )
}
