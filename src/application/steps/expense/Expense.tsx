import { useNavigation } from '@react-navigation/native'
import { useEffect, useLayoutEffect } from 'react'
import { promoCodeSelector } from '@/application/idvSlice'
import { getFormProgress } from '@/core/helpers/sections'
import { store, useAppSelector } from '@/core/store'
import { bundleProductCode } from '@/core/tables/crossSell'
import { EXPENSE_FORM } from '@/core/tables/formNames'
import { ROUTES } from '@/core/tables/routes'
import { Bubble } from '@/forms/kit/Bubble'
import { FormContainer } from '@/forms/kit/FormContainer'
import { FormFooter } from '@/forms/kit/FormFooter'
import { useForm } from '@/forms/useForm'
import { expenseSchema } from '@/forms/validation'
import { useTexts } from '@/i18n/translator'
import { crossSellInfoSelector, getTerms } from '@/referral/crossSell/crossSellSlice'
import { ExpenseForm } from './ExpenseForm'
import { isKnownToLenderSelector, submitExpenses } from './submitExpenses'

/** Shows the step for the monthly expenses. */
export function Expense() {
  const t = useTexts()
  const form = useForm({ formId: EXPENSE_FORM, schema: expenseSchema })
  const isKnown = useAppSelector(isKnownToLenderSelector)
  const isResumedHere = useAppSelector(state => state.resumeApplication.resumeScreenName) === ROUTES.Expense

  // Back can only lead to the promotion codes. The steps before can't be repeated.
  const hasPromotions = !!useAppSelector(promoCodeSelector)
  const { setParams } = useNavigation()
  useLayoutEffect(() => {
    if (!hasPromotions) setParams({ allowBack: false } as never)
  }, [hasPromotions, setParams])

  usePrefetchCardTerms()
  return (
    <FormContainer
      form={form}
      onSubmit={submitExpenses}
      footer={
        <>
          <FormFooter
            keyboardFirst
            progress={getFormProgress({ current: 6 })}
            stepLabel={t(isKnown ? 'preview' : 'residential_information')}
          />
          <Bubble label={t('expense:bubble_message')} hideWhenKeyboardUp={false} bubbleStyle={{ right: 90 }} />
        </>
      }
    >
      <ExpenseForm startsWithFocus={!isResumedHere} />
    </FormContainer>
  )
}

/** Loads the terms of the credit card early, if the applicant may be offered one after the application. */
function usePrefetchCardTerms() {
  const { eligibleProducts, customerId } = useAppSelector(crossSellInfoSelector)
  const isEligible = !!eligibleProducts?.includes(bundleProductCode.CREDIT_CARD)
  useEffect(() => {
    if (isEligible && customerId) store.dispatch(getTerms({ customerId, hideLoading: true }))
  }, [isEligible, customerId])
}
