import { showAlreadySubmitted } from '@/application/saving/hasSubmittedApplication'
import { checkSubmittedApplication } from '@/application/saving/lostSubmission'
import { toCustomerId } from '@/core/helpers/formats'
import { getFormProgress } from '@/core/helpers/sections'
import { trackCurrentScreen, replace } from '@/core/navigation'
import { ZOLVA_CONTACT_FORM } from '@/core/tables/formNames'
import { ROUTES } from '@/core/tables/routes'
import { FormContainer } from '@/forms/kit/FormContainer'
import { FormFooter } from '@/forms/kit/FormFooter'
import { useForm } from '@/forms/useForm'
import { zolvaMobileVerificationInfoSchema } from '@/forms/validation'
import { useTexts } from '@/i18n/translator'
import { useHasConsentTexts } from '@/shared/consent/useHasConsentTexts'
import { MissingTerms } from '@/shared/terms/MissingTerms'
import { ZolvaMobileVerificationForm } from './ZolvaMobileVerificationForm'

/**
 * Shows the first step of a logged-in customer. It needs no one-time password, because the login proves who they are.
 */
export function ZolvaMobileVerificationInfo() {
  const t = useTexts()
  const form = useForm({ formId: ZOLVA_CONTACT_FORM, schema: zolvaMobileVerificationInfoSchema })
  const canRead = useHasConsentTexts('statements', 'thirdParties')
  if (!canRead) return <MissingTerms />
  return (
    <FormContainer
      form={form}
      onSubmit={async ({ hkid }) => {
        const isHere = trackCurrentScreen()
        const isSent = await checkSubmittedApplication(toCustomerId(hkid))
        if (!isHere()) return
        if (isSent) showAlreadySubmitted()
        else replace(ROUTES.LoanRequest)
      }}
      footer={<FormFooter keyboardFirst progress={getFormProgress({ current: 1 })} stepLabel={t('loan_information')} />}
    >
      <ZolvaMobileVerificationForm />
    </FormContainer>
  )
}
