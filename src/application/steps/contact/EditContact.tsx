/*
 * Lets the applicant change contact details from the preview, reusing the fields of the contact
 * step in edit mode, where the mobile number is locked and only the e-mail address can change.
 * Submitting logs the event and hands the form to `saveEdit`.
 */
import { isApplicantLoggedInSelector } from '@/application/customer/isApplicantLoggedIn'
import { FIREBASE_EVENT, handleEventLogger } from '@/core/analyticsEvents'
import { useAppSelector } from '@/core/store'
import { CONTACT_FORM, ZOLVA_CONTACT_FORM } from '@/core/tables/formNames'
import { EditFooter } from '@/forms/kit/EditFooter'
import { FormContainer } from '@/forms/kit/FormContainer'
import { useForm } from '@/forms/useForm'
import { mobileVerificationInfoSchema } from '@/forms/validation'
import { saveEdit } from '../saveEdit'
import { MobileVerificationForm } from './MobileVerificationForm'

/** Shows the contact details, to change them from the preview. */
export function EditContact() {
  // Logged-in customers and visitors keep their contact answers in different forms, so the edit
  // must open the one that was filled in.
  const formId = useAppSelector(isApplicantLoggedInSelector) ? ZOLVA_CONTACT_FORM : CONTACT_FORM
  const form = useForm({ formId, schema: mobileVerificationInfoSchema, updateOnBlur: false })
  return (
    <FormContainer
      form={form}
      onSubmit={() => {
        // Not awaited, so the logging can't hold up saving.
        void handleEventLogger(FIREBASE_EVENT.button.swa.previewEdit)
        saveEdit(form)
      }}
      footer={<EditFooter />}
    >
      <MobileVerificationForm isEdit />
    </FormContainer>
  )
}
