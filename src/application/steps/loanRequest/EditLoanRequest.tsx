import { LOAN_FORM } from '@/core/tables/formNames'
import { EditFooter } from '@/forms/kit/EditFooter'
import { FormContainer } from '@/forms/kit/FormContainer'
import { useForm } from '@/forms/useForm'
import { loanInformationSchema } from '@/forms/validation'
import { LoanRequestForm } from '@/shared/loanRequest/LoanRequestForm'
import { saveEdit } from '../saveEdit'

/** Shows the loan amount and the months, to change them from the preview. */
export function EditLoanRequest() {
  const form = useForm({ formId: LOAN_FORM, schema: loanInformationSchema, updateOnBlur: false })
  return (
    <FormContainer form={form} onSubmit={() => saveEdit(form)} paddingForTablet={false} footer={<EditFooter />}>
      <LoanRequestForm
        isEdit
        amountFieldName="loanAmount"
        repayTenorFieldName="repayTenor"
        otherTenorFieldName="othersTenor"
      />
    </FormContainer>
  )
}
