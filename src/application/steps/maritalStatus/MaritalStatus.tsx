import { useRoute } from '@react-navigation/native'
import { useEffect } from 'react'
import { setFieldIsDirty } from '@/application/customer/customerSlice'
import { getFormProgress } from '@/core/helpers/sections'
import { navigate, type RouteParams } from '@/core/navigation'
import { store } from '@/core/store'
import { EXISTING_CUSTOMER_INFO_MAPPER } from '@/core/tables/customers'
import { MARITAL_FORM, MARITAL_FORM_TEMP } from '@/core/tables/formNames'
import { ROUTES } from '@/core/tables/routes'
import { useFormContext } from '@/forms/Form'
import type { FormValues } from '@/forms/formValues'
import { FormContainer } from '@/forms/kit/FormContainer'
import { FormFooter } from '@/forms/kit/FormFooter'
import { useForm, useFieldValue } from '@/forms/useForm'
import { maritalStatusSchema } from '@/forms/validation'
import { useTexts } from '@/i18n/translator'
import { saveEdit } from '../saveEdit'
import { saveStep } from '../saveStep'
import { MaritalStatusForm } from './MaritalStatusForm'

declare module '@/core/navigation' {
  interface RouteParams {
    /** `isEdit`: an existing customer updates the marital status that the lender knows. */
    MaritalStatus: { isEdit?: boolean } | undefined
  }
}

const progress = getFormProgress({ current: 8 })
const markAsChanged = () => void store.dispatch(setFieldIsDirty(EXISTING_CUSTOMER_INFO_MAPPER.MARITAL))

/** Shows the step for the marital status, or the form in which an existing customer updates it. */
export function MaritalStatus() {
  const params = useRoute().params as RouteParams['MaritalStatus']
  return params?.isEdit ? <UpdateMaritalStatus /> : <MaritalStatusStep />
}

/** Only for resumed applications. In new ones, the marital status is in the same step as the nationality. */
function MaritalStatusStep() {
  const t = useTexts()
  const form = useForm({ formId: MARITAL_FORM, schema: maritalStatusSchema })
  useEffect(() => {
    if (!form.getValue('maritalStatus')) form.setValue('maritalStatus', 'single')
  }, [form])
  return (
    <FormContainer
      form={form}
      onSubmit={maritalValues => {
        markAsChanged()
        saveStep({ stepName: ROUTES.MaritalStatus, values: { maritalValues } })
        navigate(ROUTES.Residential)
      }}
      footer={<FormFooter progress={progress} stepLabel={t('residential_information')} />}
    >
      <MaritalStatusForm jumpProperty={ROUTES.Residential} />
    </FormContainer>
  )
}

/** Edits a working copy. The application takes it over when the customer saves all updates. */
function UpdateMaritalStatus() {
  const form = useForm({ formId: MARITAL_FORM_TEMP, updateOnBlur: false })
  return (
    <FormContainer
      form={form}
      onSubmit={() => {
        markAsChanged()
        saveEdit(form)
      }}
      footer={<UpdateFooter />}
    >
      <MaritalStatusForm />
    </FormContainer>
  )
}

function UpdateFooter() {
  const t = useTexts()
  const isChosen = !!useFieldValue(useFormContext<FormValues[typeof MARITAL_FORM_TEMP]>(), 'maritalStatus')
  return <FormFooter enabled={isChosen} progress={progress} stepLabel={t('update_information')} />
}
