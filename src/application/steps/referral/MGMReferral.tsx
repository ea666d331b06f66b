import { useEffect } from 'react'
import { getFormProgress } from '@/core/helpers/sections'
import { replace } from '@/core/navigation'
import { store } from '@/core/store'
import { MGM_FORM } from '@/core/tables/formNames'
import { ROUTES } from '@/core/tables/routes'
import { FormContainer } from '@/forms/kit/FormContainer'
import { FormFooter } from '@/forms/kit/FormFooter'
import { useForm } from '@/forms/useForm'
import { mgmSchema } from '@/forms/validation'
import { useTexts } from '@/i18n/translator'
import { validateReferralCode } from '@/core/mgmSlice'
import { prefillReferralCode } from './prefillReferralCode'
import { MGMForm } from './MGMForm'

const openNextStep = () => replace(ROUTES.MobileVerificationInfo)

/** Shows the step for a friend's referral code. Only visitors who came by a friend's link have it. */
export function MGMReferral() {
  const t = useTexts()
  const form = useForm({ formId: MGM_FORM, schema: mgmSchema })
  useEffect(prefillReferralCode, [])
  return (
    <FormContainer
      form={form}
      paddingForTablet={false}
      onSubmit={({ referralCode }) =>
        referralCode
          ? store.dispatch(validateReferralCode({ referralCode, successCallback: openNextStep }))
          : openNextStep()
      }
      footer={
        <FormFooter keyboardFirst progress={getFormProgress({ current: 1 })} stepLabel={t('mobile_verification')} />
      }
    >
      <MGMForm />
    </FormContainer>
  )
}
