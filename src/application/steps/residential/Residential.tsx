import { useRoute } from '@react-navigation/native'
import { useState, useSyncExternalStore } from 'react'
import { isExistingCustomerSelector, setFieldIsDirty } from '@/application/customer/customerSlice'
import { getFormProgress } from '@/core/helpers/sections'
import { goBack, navigate, type RouteParams } from '@/core/navigation'
import { store } from '@/core/store'
import { EXISTING_CUSTOMER_INFO_MAPPER } from '@/core/tables/customers'
import { RESIDENTIAL_FORM, RESIDENTIAL_FORM_TEMP } from '@/core/tables/formNames'
import { ROUTES } from '@/core/tables/routes'
import { formStore } from '@/forms/formStore'
import type { FormValues } from '@/forms/formValues'
import { FormContainer } from '@/forms/kit/FormContainer'
import { FormFooter } from '@/forms/kit/FormFooter'
import { useForm } from '@/forms/useForm'
import { existingResidentialInfoSchema, residentialInfoSchema } from '@/forms/validation'
import { useTexts } from '@/i18n/translator'
import { saveStep } from '../saveStep'
import { ResidentialForm } from './ResidentialForm'

declare module '@/core/navigation' {
  interface RouteParams {
    /** `isEdit`: an existing customer updates the address that the lender knows. */
    Residential: { isEdit?: boolean } | undefined
  }
}

type Home = FormValues[typeof RESIDENTIAL_FORM]

const isFilled = (home: Home | undefined) => Object.keys(home ?? {}).length > 0

/** Shows the step for the home address, or the form in which an existing customer updates it. */
export function Residential() {
  const t = useTexts()
  const { isEdit = false } = (useRoute().params ?? {}) as NonNullable<RouteParams['Residential']>
  const [forms] = useState(chooseForms)
  const form = useForm({
    ...forms,
    schema: forms.toFormId === RESIDENTIAL_FORM_TEMP && !isEdit ? existingResidentialInfoSchema : residentialInfoSchema,
    updateOnBlur: !isEdit,
  })
  const hasValues = useSyncExternalStore(form.subscribe, () => isFilled(form.getValues()))

  function submit(residentialValues: Home) {
    saveStep({ stepName: isEdit ? ROUTES.Preview : ROUTES.Residential, values: { residentialValues } })
    if (!isEdit) return navigate(ROUTES.Occupation)
    store.dispatch(setFieldIsDirty(EXISTING_CUSTOMER_INFO_MAPPER.RESIDENTIAL))
    form.updateForm()
    goBack()
  }
  return (
    <FormContainer
      form={form}
      onSubmit={submit}
      footer={
        <FormFooter
          keyboardFirst
          enabled={!isEdit || hasValues}
          progress={getFormProgress({ current: 9 })}
          stepLabel={t(isEdit ? 'update_information' : 'occupation')}
        />
      }
    >
      <ResidentialForm isEdit={isEdit} />
    </FormContainer>
  )
}

/**
 * Returns the form to read from (`formId`) and the one to write to. Existing customers write to a working copy, which
 * starts with the application's address.
 */
function chooseForms() {
  const isExisting = isExistingCustomerSelector(store.getState())
  const hasCopy = isExisting && isFilled(formStore.getState()[RESIDENTIAL_FORM_TEMP]?.values)
  return {
    formId: hasCopy ? RESIDENTIAL_FORM_TEMP : RESIDENTIAL_FORM,
    toFormId: isExisting ? RESIDENTIAL_FORM_TEMP : RESIDENTIAL_FORM,
  } as const
}
