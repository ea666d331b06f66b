import { navigate } from '@/core/navigation'
import { DOC_SUBMISSION_FORM } from '@/core/tables/formNames'
import { ROUTES } from '@/core/tables/routes'
import { GatedForm } from '@/forms/kit/GatedForm'
import { useForm } from '@/forms/useForm'
import { documentSubmissionStep2Schema } from '@/forms/validation'
import { DocumentSubmissionContactForm } from './DocumentSubmissionContactForm'

/** Who sends the documents. Anybody can, so each time it takes a human. */
export function DocumentSubmissionContact() {
  const form = useForm({ formId: DOC_SUBMISSION_FORM, schema: documentSubmissionStep2Schema })
  return (
    <GatedForm form={form} onSend={() => navigate(ROUTES.DocumentSubmissionUpload)}>
      <DocumentSubmissionContactForm />
    </GatedForm>
  )
}
