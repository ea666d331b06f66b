/*
 * Runs the step for the personal details and finds out in the meantime whether promotions are
 * available. The request starts when the screen opens, and its result in the store decides the
 * footer's label, the number of steps and the next screen. Submitting saves the step first; only
 * the success callback moves on.
 */
import { useEffect } from 'react'
import { getAvailablePromoCode, promoCodeSelector, promoLoadingSelector } from '@/application/idvSlice'
import { rememberUnfinishedApplication } from '@/application/resume/rememberUnfinishedApplication'
import { getFormProgress } from '@/core/helpers/sections'
import { trackCurrentScreen, navigate } from '@/core/navigation'
import type { ApplicationForms } from '@/core/records/application'
import { store, useAppSelector } from '@/core/store'
import { PERSONAL_FORM } from '@/core/tables/formNames'
import { ROUTES } from '@/core/tables/routes'
import { FormContainer } from '@/forms/kit/FormContainer'
import { FormFooter } from '@/forms/kit/FormFooter'
import { useForm } from '@/forms/useForm'
import { personalInfoSchema } from '@/forms/validation'
import { useTexts } from '@/i18n/translator'
import { saveStep } from '../saveStep'
import { PersonalInfoForm } from './PersonalInfoForm'

function submit(personalValues: ApplicationForms['personalValues']) {
  // Must be called before saving starts, while this screen is still the current one. The callback
  // asks `isHere` later, so an applicant who has left in the meantime isn't pulled to another
  // screen.
  const isHere = trackCurrentScreen()
  saveStep({
    stepName: ROUTES.PersonalInfo,
    values: { personalValues },
    showLoading: true,
    // The unfinished application is remembered even if the applicant has left the screen, and the
    // navigation doesn't wait for it. The promotion is read from the store at this moment, so a
    // result that arrived during saving counts.
    successCallback() {
      void rememberUnfinishedApplication()
      if (isHere()) navigate(promoCodeSelector(store.getState()) ? ROUTES.Promotions : ROUTES.Expense)
    },
  })
}

/** Shows the step for the marital status and the nationality. Existing customers usually skip it. */
export function PersonalInfo() {
  const form = useForm({ formId: PERSONAL_FORM, schema: personalInfoSchema })
  useEffect(() => void store.dispatch(getAvailablePromoCode()), [])
  return (
    <FormContainer form={form} onSubmit={submit} footer={<PersonalInfoFooter />}>
      <PersonalInfoForm />
    </FormContainer>
  )
}

/**
 * The button is disabled while promotions are loading, because the next screen isn't known yet;
 * the label is left out for the same reason. With promotions the progress is step 4 of at most 12,
 * otherwise 4 of 11.
 */
function PersonalInfoFooter() {
  const t = useTexts()
  const isLoading = useAppSelector(promoLoadingSelector)
  const hasPromotions = !!useAppSelector(promoCodeSelector)
  return (
    <FormFooter
      keyboardFirst
      enabled={!isLoading}
      progress={getFormProgress({ current: 4, max: hasPromotions ? 12 : 11 })}
      stepLabel={isLoading ? undefined : t(hasPromotions ? 'promotions' : 'expenses')}
    />
  )
}
