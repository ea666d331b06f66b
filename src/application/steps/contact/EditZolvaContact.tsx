import { ZOLVA_CONTACT_FORM } from '@/core/tables/formNames'
import { EditFooter } from '@/forms/kit/EditFooter'
import { FormContainer } from '@/forms/kit/FormContainer'
import { useForm } from '@/forms/useForm'
import { zolvaMobileVerificationInfoSchema } from '@/forms/validation'
import { saveEdit } from '../saveEdit'
import { ZolvaMobileVerificationForm } from './ZolvaMobileVerificationForm'

/** Shows the identity card number of a logged-in customer, to change it. No screen opens this one. */
export function EditZolvaContact() {
  const form = useForm({
    formId: ZOLVA_CONTACT_FORM,
    schema: zolvaMobileVerificationInfoSchema,
    updateOnBlur: false,
  })
  return (
    <FormContainer form={form} onSubmit={() => saveEdit(form)} footer={<EditFooter />}>
      <ZolvaMobileVerificationForm isEdit />
    </FormContainer>
  )
}
