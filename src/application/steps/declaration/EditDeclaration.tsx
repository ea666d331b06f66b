import { navigate } from '@/core/navigation'
import { DECLARATION_FORM } from '@/core/tables/formNames'
import { ROUTES } from '@/core/tables/routes'
import { EditFooter } from '@/forms/kit/EditFooter'
import { FormContainer } from '@/forms/kit/FormContainer'
import { useForm } from '@/forms/useForm'
import { declarationSchema } from '@/forms/validation'
import { saveEdit } from '../saveEdit'
import { DeclarationForm } from './DeclarationForm'

/** Shows the applicant's relationship with the lender's staff, to change it. The preview has no button for it. */
export function EditDeclaration() {
  const form = useForm({ formId: DECLARATION_FORM, schema: declarationSchema, updateOnBlur: false })
  return (
    <FormContainer form={form} onSubmit={() => saveEdit(form, () => navigate(ROUTES.Preview))} footer={<EditFooter />}>
      <DeclarationForm />
    </FormContainer>
  )
}
