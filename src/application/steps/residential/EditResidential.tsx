import { isExistingCustomerSelector } from '@/application/customer/customerSlice'
import { useAppSelector } from '@/core/store'
import { RESIDENTIAL_FORM } from '@/core/tables/formNames'
import { EditFooter } from '@/forms/kit/EditFooter'
import { FormContainer } from '@/forms/kit/FormContainer'
import { useForm } from '@/forms/useForm'
import { existingResidentialInfoSchema, residentialInfoSchema } from '@/forms/validation'
import { saveEdit } from '../saveEdit'
import { ResidentialForm } from './ResidentialForm'

/** Shows the home address, to change it from the preview. */
export function EditResidential() {
  const isExisting = useAppSelector(isExistingCustomerSelector)
  const form = useForm({
    formId: RESIDENTIAL_FORM,
    schema: isExisting ? existingResidentialInfoSchema : residentialInfoSchema,
    updateOnBlur: false,
  })
  return (
    <FormContainer form={form} onSubmit={() => saveEdit(form)} footer={<EditFooter />}>
      <ResidentialForm isEdit />
    </FormContainer>
  )
}
