import { isApplicantLoggedInSelector } from '@/application/customer/isApplicantLoggedIn'
import { validatePromoCode } from '@/application/idvSlice'
import { getFormProgress } from '@/core/helpers/sections'
import { navigate } from '@/core/navigation'
import { store } from '@/core/store'
import { MGM_FORM, PROMO_FORM } from '@/core/tables/formNames'
import { ROUTES } from '@/core/tables/routes'
import { formStore } from '@/forms/formStore'
import { FormContainer } from '@/forms/kit/FormContainer'
import { FormFooter } from '@/forms/kit/FormFooter'
import { useForm, useFieldValue } from '@/forms/useForm'
import { promotionsSchema } from '@/forms/validation'
import { useTexts } from '@/i18n/translator'
import { validateReferralCodeSelector } from '@/core/mgmSlice'
import { isKnownToLenderSelector } from '../expense/submitExpenses'
import { saveStep } from '../saveStep'
import { askPromoOrReferralCode } from './askPromoOrReferralCode'
import { PromotionsForm } from './PromotionsForm'

/** Shows the step for the promotion code. */
export function Promotions() {
  const t = useTexts()
  const form = useForm({ formId: PROMO_FORM, schema: promotionsSchema, updateOnBlur: false })
  const hasCode = !!useFieldValue(form, 'promoCode')

  function openExpenses() {
    const { promoCode = '' } = form.getValues()
    if (!isApplicantLoggedInSelector(store.getState())) {
      saveStep({ stepName: ROUTES.Promotions, values: { promotionsValues: { promoCode } } })
    }
    navigate(ROUTES.Expense)
    form.updateForm()
  }
  return (
    <FormContainer
      form={form}
      paddingForTablet={false}
      onSubmit={({ promoCode }) => {
        if (!promoCode) return openExpenses()
        store.dispatch(
          validatePromoCode({
            promoCode,
            successCallback: () => (hasReferralCode() ? askPromoOrReferralCode(openExpenses) : openExpenses()),
          }),
        )
      }}
      footer={
        <FormFooter
          keyboardFirst={hasCode}
          skips={!hasCode}
          progress={getFormProgress({ current: 5 })}
          stepLabel={t('expenses')}
        />
      }
    >
      <PromotionsForm />
    </FormContainer>
  )
}

/**
 * Returns whether the application has a friend's referral code that the lender has accepted. Customers whom the lender
 * knows can't have one.
 */
function hasReferralCode() {
  const state = store.getState()
  const code = formStore.getState()[MGM_FORM]?.values?.referralCode
  // The code must be there too, because `isValid` stays true when the applicant deletes it.
  return !isKnownToLenderSelector(state) && !!code && !!validateReferralCodeSelector(state).isValid
}
