import { navigate } from '@/core/navigation'
import { DOC_SUBMISSION_FORM } from '@/core/tables/formNames'
import { ROUTES } from '@/core/tables/routes'
import { CaptchaForm } from '@/forms/kit/CaptchaForm'
import { useForm } from '@/forms/useForm'
import { documentSubmissionStep2Schema } from '@/forms/validation'
import { DocumentSubmissionContactForm } from './DocumentSubmissionContactForm'

/** Asks for the sender's contact details. The form needs no login, so each submission requires a captcha. */
export function DocumentSubmissionContact() {
  const form = useForm({ formId: DOC_SUBMISSION_FORM, schema: documentSubmissionStep2Schema })
  return (
    <CaptchaForm form={form} onSend={() => navigate(ROUTES.DocumentSubmissionUpload)}>
      <DocumentSubmissionContactForm />
    </CaptchaForm>
  )
}
