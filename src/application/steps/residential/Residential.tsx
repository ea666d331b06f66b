import { updateIdvToBackend } from '@/application/idv/idvSlice'
import { getFormProgress } from '@/core/helpers/sections'
import { navigate } from '@/core/navigation'
import { store } from '@/core/store'
import { RESIDENTIAL_FORM } from '@/core/tables/formNames'
import { ROUTES } from '@/core/tables/routes'
import { FormContainer } from '@/forms/kit/FormContainer'
import { FormFooter } from '@/forms/kit/FormFooter'
import { useForm } from '@/forms/useForm'
import { residentialInfoSchema } from '@/forms/validation'
import { useTexts } from '@/i18n/translator'
import { readApplication } from '../applicationForms'
import { ResidentialForm } from './ResidentialForm'

/** The step of the home address. */
export function Residential() {
  const t = useTexts()
  const form = useForm({ formId: RESIDENTIAL_FORM, schema: residentialInfoSchema })
  return (
    <FormContainer
      form={form}
      onSubmit={residentialValues => {
        store.dispatch(
          updateIdvToBackend({
            ...readApplication(),
            residentialValues,
            formStatus: 'incomplete',
            stepName: ROUTES.Residential,
          }),
        )
        navigate(ROUTES.Occupation)
      }}
      footer={<FormFooter keyboardFirst progress={getFormProgress({ current: 9 })} stepLabel={t('occupation')} />}
    >
      <ResidentialForm />
    </FormContainer>
  )
}
