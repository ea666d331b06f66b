import { getFormProgress } from '@/core/helpers/sections'
import { navigate } from '@/core/navigation'
import { RESIDENTIAL_FORM } from '@/core/tables/formNames'
import { ROUTES } from '@/core/tables/routes'
import { FormContainer } from '@/forms/kit/FormContainer'
import { FormFooter } from '@/forms/kit/FormFooter'
import { useForm } from '@/forms/useForm'
import { residentialInfoSchema } from '@/forms/validation'
import { useTexts } from '@/i18n/translator'
import { saveStep } from '../saveStep'
import { ResidentialForm } from './ResidentialForm'

/** The step of the home address. */
export function Residential() {
  const t = useTexts()
  const form = useForm({ formId: RESIDENTIAL_FORM, schema: residentialInfoSchema })
  return (
    <FormContainer
      form={form}
      onSubmit={residentialValues => {
        saveStep({ stepName: ROUTES.Residential, values: { residentialValues } })
        navigate(ROUTES.Occupation)
      }}
      footer={<FormFooter keyboardFirst progress={getFormProgress({ current: 9 })} stepLabel={t('occupation')} />}
    >
      <ResidentialForm />
    </FormContainer>
  )
}
