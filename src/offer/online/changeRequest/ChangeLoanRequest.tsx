import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useRef, useState } from 'react'
import { replaceFormWithResult } from '@/core/navigation'
import { store } from '@/core/store'
import { CHANGE_LOAN_FORM } from '@/core/tables/formNames'
import { ROUTES } from '@/core/tables/routes'
import type { FormValues } from '@/forms/formValues'
import { FormContainer } from '@/forms/kit/FormContainer'
import { useForm } from '@/forms/useForm'
import { changeLoanOfferSchema } from '@/forms/validation'
import { useTexts } from '@/i18n/translator'
import { createOfferOutcomeCheck } from '@/offer/online/createOfferOutcomeCheck'
import { getLoanOfferResult, stlApplicationSelector } from '@/offer/online/stlSlice'
import { proceedIfOfferIsValid } from '@/offer/online/proceedIfOfferIsValid'
import { dismissKeyboard } from '@/platform/keyboard'
import { LoanRequestForm } from '@/shared/loanRequest/LoanRequestForm'
import type { AnimatedLoadingButtonHandle } from '@/ui/buttons/AnimatedLoadingButton'
import { FormChangeLoanRequestFooter } from './FormChangeLoanRequestFooter'

/** Shows the form that requests another amount or repayment term instead of the offered one. */
export function ChangeLoanRequest() {
  const t = useTexts('changeLoanRequest')
  const form = useForm({ formId: CHANGE_LOAN_FORM, schema: changeLoanOfferSchema })
  const [isScrollable, setScrollable] = useState(true)
  const [hasFailed, setFailed] = useState(false)
  const button = useRef<AnimatedLoadingButtonHandle>(null)
  useFocusEffect(useCallback(() => dismissKeyboard, []))

  function send(values: FormValues[typeof CHANGE_LOAN_FORM]) {
    setFailed(false)
    button.current?.start()
    const finish = () => button.current?.finish()
    // Restores the button at once, because an alert opens now.
    const resetButton = () => setFailed(true)
    store.dispatch(
      getLoanOfferResult({
        detail: withRevision(values),
        hideLoading: true,
        checkOutcome: createOfferOutcomeCheck({ isRevision: true, onReceived: finish, onNotReceived: resetButton }),
        successCallback: finish,
        failureCallback: resetButton,
      }),
    )
  }
  return (
    <FormContainer
      form={form}
      onSubmit={values => proceedIfOfferIsValid(() => send(values), { haveLoading: true })}
      scrollEnabled={isScrollable}
      paddingForTablet={false}
      noFooterSpacing
      contentContainerStyle={{ paddingBottom: 16 }}
      footer={
        <FormChangeLoanRequestFooter
          buttonRef={button}
          buttonLabel={t('installment_credit_submit')}
          reset={hasFailed}
          onFooterButtonPress={form.submit}
          onStopTransition={() => replaceFormWithResult(ROUTES.ChangeLoanRequest, ROUTES.ChangeLoanRequestCompleted)}
        />
      }
    >
      <LoanRequestForm
        amountFieldName="revisedLoanAmount"
        repayTenorFieldName="revisedRepaymentTerms"
        otherTenorFieldName="revisedOtherTerms"
        setScrollable={setScrollable}
        changeLoanRequest
        showTable
      />
    </FormContainer>
  )
}

const withRevision = ({
  revisedLoanAmount,
  revisedRepaymentTerms,
  revisedOtherTerms,
}: FormValues[typeof CHANGE_LOAN_FORM]) => ({
  ...stlApplicationSelector(store.getState()),
  revisedLoanAmount: Number(revisedLoanAmount),
  revisedRepaymentTerms: revisedRepaymentTerms === 'other' ? revisedOtherTerms : revisedRepaymentTerms,
})
