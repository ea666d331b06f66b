import { EXPENSE_FORM } from '@/core/tables/formNames'
import { EditFooter } from '@/forms/kit/EditFooter'
import { FormContainer } from '@/forms/kit/FormContainer'
import { useForm } from '@/forms/useForm'
import { expenseSchema } from '@/forms/validation'
import { saveEdit } from '../saveEdit'
import { ExpenseForm } from './ExpenseForm'

/** Shows the monthly expenses, to change them from the preview. */
export function EditExpense() {
  const form = useForm({ formId: EXPENSE_FORM, schema: expenseSchema, updateOnBlur: false })
  return (
    <FormContainer form={form} onSubmit={() => saveEdit(form)} footer={<EditFooter />}>
      <ExpenseForm />
    </FormContainer>
  )
}
