import { MARITAL_FORM } from '@/core/tables/formNames'
import { EditFooter } from '@/forms/kit/EditFooter'
import { FormContainer } from '@/forms/kit/FormContainer'
import { useForm, useFieldValue } from '@/forms/useForm'
import { maritalStatusSchema } from '@/forms/validation'
import { saveEdit } from '../saveEdit'
import { MaritalStatusForm } from './MaritalStatusForm'

/** Shows the marital status, to change it from the preview. */
export function EditMaritalStatus() {
  const form = useForm({ formId: MARITAL_FORM, schema: maritalStatusSchema, updateOnBlur: false })
  const isChosen = !!useFieldValue(form, 'maritalStatus')
  return (
    <FormContainer form={form} onSubmit={() => saveEdit(form)} footer={<EditFooter disabled={!isChosen} />}>
      <MaritalStatusForm />
    </FormContainer>
  )
}
