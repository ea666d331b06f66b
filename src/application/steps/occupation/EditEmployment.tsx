import { EMPLOYMENT_FORM, OCCUPATION_FORM } from '@/core/tables/formNames'
import { EditFooter } from '@/forms/kit/EditFooter'
import { EmploymentEditor } from './EmploymentEditor'

/** Shows the occupation and the employer, to change them from the preview. */
export const EditEmployment = () => (
  <EmploymentEditor occupationForm={OCCUPATION_FORM} employmentForm={EMPLOYMENT_FORM} footer={<EditFooter />} />
)
