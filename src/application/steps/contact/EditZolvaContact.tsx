import { goBack } from '@/core/navigation'
import { ZOLVA_CONTACT_FORM } from '@/core/tables/formNames'
import { EditFooter } from '@/forms/kit/EditFooter'
import { FormContainer } from '@/forms/kit/FormContainer'
import { useForm } from '@/forms/useForm'
import { zolvaMobileVerificationInfoSchema } from '@/forms/validation'
import { ZolvaMobileVerificationForm } from './ZolvaMobileVerificationForm'

export function EditZolvaContact() {
  const form = useForm({
    formId: ZOLVA_CONTACT_FORM,
    schema: zolvaMobileVerificationInfoSchema,
    updateOnBlur: false,
  })
  return (
    <FormContainer
      form={form}
      onSubmit={() => {
        form.updateForm()
        goBack()
      }}
      footer={<EditFooter />}
    >
      <ZolvaMobileVerificationForm isEdit />
    </FormContainer>
  )
}
