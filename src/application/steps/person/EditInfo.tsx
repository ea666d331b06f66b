/*
 * Edits the stored personal form outside the normal step order; the form itself goes to
 * `saveEdit`, which `EditFooter` accompanies as the footer.
 */
import { PERSONAL_FORM } from '@/core/tables/formNames'
import { EditFooter } from '@/forms/kit/EditFooter'
import { FormContainer } from '@/forms/kit/FormContainer'
import { useForm } from '@/forms/useForm'
import { personalInfoSchema } from '@/forms/validation'
import { saveEdit } from '../saveEdit'
import { PersonalInfoForm } from './PersonalInfoForm'

/** Shows the marital status and the nationality, to change them from the preview. */
export function EditInfo() {
  // Leaving a field stores nothing, so changes stay in this form until it is submitted.
  const form = useForm({ formId: PERSONAL_FORM, schema: personalInfoSchema, updateOnBlur: false })
  return (
    <FormContainer form={form} onSubmit={() => saveEdit(form)} footer={<EditFooter />}>
      <PersonalInfoForm isEdit />
    </FormContainer>
  )
}
