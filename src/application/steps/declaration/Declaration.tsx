import { isApplicantLoggedInSelector } from '@/application/customer/isApplicantLoggedIn'
import { isExistingCustomerSelector, setVerifyCustomerType } from '@/application/customer/customerSlice'
import { getFormProgress } from '@/core/helpers/sections'
import { navigate } from '@/core/navigation'
import type { ApplicationForms } from '@/core/records/application'
import { store, useAppSelector, type RootState } from '@/core/store'
import { DECLARATION_FORM } from '@/core/tables/formNames'
import { ROUTES } from '@/core/tables/routes'
import { FormContainer } from '@/forms/kit/FormContainer'
import { FormFooter } from '@/forms/kit/FormFooter'
import { useForm } from '@/forms/useForm'
import { declarationSchema } from '@/forms/validation'
import { useTexts } from '@/i18n/translator'
import { saveStep } from '../saveStep'
import { useOnApplicantChange, type Applicant } from '../useOnApplicantChange'
import { DeclarationForm } from './DeclarationForm'

const STEP_LABELS = {
  [ROUTES.Preview]: 'preview',
  [ROUTES.ExistingCustomerUpdate]: 'update_information',
  [ROUTES.MaritalStatus]: 'marital_status',
} as const

function getNextStep(state: RootState) {
  if (isApplicantLoggedInSelector(state)) return ROUTES.Preview
  return isExistingCustomerSelector(state) ? ROUTES.ExistingCustomerUpdate : ROUTES.MaritalStatus
}

const checkCustomerType = (applicant: Applicant) =>
  void store.dispatch(setVerifyCustomerType({ ...applicant, ecoTrxId: '' }))

function submit(declarationValues: ApplicationForms['declarationValues']) {
  saveStep({ stepName: ROUTES.Declaration, values: { declarationValues }, isForLoggedInToo: true })
  navigate(getNextStep(store.getState()))
}

/**
 * Shows the step that asks whether the applicant has a relationship with the lender's staff. New applications don't
 * have it, but a resumed one may.
 */
export function Declaration() {
  const t = useTexts()
  const form = useForm({ formId: DECLARATION_FORM, schema: declarationSchema })
  const next = useAppSelector(getNextStep)
  useOnApplicantChange(checkCustomerType)
  return (
    <FormContainer
      form={form}
      onSubmit={submit}
      footer={<FormFooter keyboardFirst progress={getFormProgress({ current: 7 })} stepLabel={t(STEP_LABELS[next])} />}
    >
      <DeclarationForm />
    </FormContainer>
  )
}
