import { useSyncExternalStore } from 'react'
import { setFieldIsDirty } from '@/application/customer/customerSlice'
import { getFormProgress } from '@/core/helpers/sections'
import { store } from '@/core/store'
import { EXISTING_CUSTOMER_INFO_MAPPER } from '@/core/tables/customers'
import { EMPLOYMENT_FORM_TEMP, OCCUPATION_FORM_TEMP } from '@/core/tables/formNames'
import { useFormContext } from '@/forms/Form'
import { FormFooter } from '@/forms/kit/FormFooter'
import { useTexts } from '@/i18n/translator'
import { EmploymentEditor } from './EmploymentEditor'

/**
 * Shows the occupation and the employer, for an existing customer who updates them. Edits working copies, which the
 * application takes over when the customer saves all updates.
 */
export const UpdateEmployment = () => (
  <EmploymentEditor
    occupationForm={OCCUPATION_FORM_TEMP}
    employmentForm={EMPLOYMENT_FORM_TEMP}
    onSave={() => store.dispatch(setFieldIsDirty(EXISTING_CUSTOMER_INFO_MAPPER.EMPLOYMENT))}
    footer={<Footer />}
  />
)

function Footer() {
  const t = useTexts()
  const { subscribe, getValues } = useFormContext()
  const isBegun = useSyncExternalStore(subscribe, () => Object.values(getValues()).some(Boolean))
  return (
    <FormFooter
      keyboardFirst
      enabled={isBegun}
      progress={getFormProgress({ current: 10 })}
      stepLabel={t('update_information')}
    />
  )
}
