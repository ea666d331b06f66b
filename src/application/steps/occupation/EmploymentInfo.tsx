/*
 * Runs the employer step on the stored employment form: the container passes the submitted values
 * on, they are saved under this step's route, and the preview opens. The fields come from
 * `EmploymentForm`, which finds the form through the container.
 */
import { getFormProgress } from '@/core/helpers/sections'
import { navigate } from '@/core/navigation'
import { EMPLOYMENT_FORM } from '@/core/tables/formNames'
import { ROUTES } from '@/core/tables/routes'
import { FormContainer } from '@/forms/kit/FormContainer'
import { FormFooter } from '@/forms/kit/FormFooter'
import { useForm } from '@/forms/useForm'
import { employmentInfoSchema } from '@/forms/validation'
import { useTexts } from '@/i18n/translator'
import { saveStep } from '../saveStep'
import { EmploymentForm } from './EmploymentForm'

/** Shows the step for the employer. */
export function EmploymentInfo() {
  const t = useTexts()
  const form = useForm({ formId: EMPLOYMENT_FORM, schema: employmentInfoSchema })
  return (
    <FormContainer
      form={form}
      onSubmit={employmentValues => {
        // The step is saved before the preview opens. `navigate` doesn't wait for a callback from
        // `saveStep`.
        saveStep({ stepName: ROUTES.EmploymentInfo, values: { employmentValues } })
        navigate(ROUTES.Preview)
      }}
      footer={<FormFooter keyboardFirst progress={getFormProgress({ current: 11 })} stepLabel={t('preview')} />}
    >
      <EmploymentForm />
    </FormContainer>
  )
}
