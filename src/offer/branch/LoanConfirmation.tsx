import { useFocusEffect, useRoute } from '@react-navigation/native'
import { useCallback, useRef } from 'react'
import { formatDateWithHyphen, toCustomerId } from '@/core/helpers/formats'
import { store } from '@/core/store'
import type { LOANCONFIRMATION_FORM } from '@/core/tables/formNames'
import type { FormValues } from '@/forms/formValues'
import { BirthDateInput } from '@/forms/inputs/BirthDateInput'
import { IDInput } from '@/forms/inputs/IDInput'
import { FormContainer } from '@/forms/kit/FormContainer'
import { FormFooter } from '@/forms/kit/FormFooter'
import { FormSection } from '@/forms/kit/FormSection'
import { useForm } from '@/forms/useForm'
import { LoanConfirmationSchema } from '@/forms/validation'
import { useTexts } from '@/i18n/translator'
import { LoanSearchAnimation } from '@/offer/LoanSearchAnimation'
import { loanOfferConfirmVerify } from '@/offer/online/stlSlice'
import { getConfirmationFormId } from '@/offer/signing/useConfirmationFlow'
import { AccountNumberInput } from '@/shared/identity/AccountNumberInput'
import { useFocusNext } from '@/shared/identity/useFocusNext'
import { loanConfirmVerify } from './loanConfirmationSlice'

type Params = {
  /** 'STL' if the loan was applied for online. */
  loanType?: 'STL'
  /** The loan account number, if a link or the home screen has opened the screen for a certain loan. */
  loanAccountNo?: string
}

declare module '@/core/navigation' {
  interface RouteParams {
    STLLoanConfirmation: Params | undefined
    SearchOldLoanRecord: Params | undefined
  }
}

/** Shows the form that finds a loan to confirm, by account number, identity card number and birth date. */
export function LoanConfirmation() {
  const t = useTexts()
  const { loanType, loanAccountNo }: Params = useRoute().params ?? {}
  const form = useForm({ formId: getConfirmationFormId(loanType), schema: LoanConfirmationSchema })
  const { goToField, setValue } = form

  const filledIn = useRef<string>(undefined)
  useFocusEffect(
    useCallback(() => {
      // Fills in the number of each link only once. The screen gets focus again when a popup closes, and the customer
      // may have corrected the number.
      if (!loanAccountNo || loanAccountNo === filledIn.current) return
      // Deferred, because a link may have closed this screen and opened it again for another loan. The screen that
      // closes still stores its own number in the form.
      const later = setTimeout(() => {
        filledIn.current = loanAccountNo
        setValue('loanAccountNo', loanAccountNo)
      })
      return () => clearTimeout(later)
    }, [loanAccountNo, setValue]),
  )
  const hasBegun = useRef(false)
  useFocusEffect(
    useCallback(() => {
      if (hasBegun.current) return
      hasBegun.current = true
      return goToField(loanAccountNo ? 'hkid' : 'loanAccountNo')
    }, [loanAccountNo, goToField]),
  )
  return (
    <FormContainer
      form={form}
      onSubmit={values => lookUp(values, loanType)}
      footer={
        <FormFooter
          progress={10}
          showHints={!loanType}
          stepLabel={t('otp_verification')}
          hint={t('loanWarn')}
          hintSize={10}
        />
      }
    >
      <FormSection>
        <LoanSearchAnimation />
        <Fields />
      </FormSection>
    </FormContainer>
  )
}

function Fields() {
  const t = useTexts('common')
  const { ref, focusNext } = useFocusNext()
  return (
    <>
      <AccountNumberInput
        label={t('COMMON_FORM.FIELD_LABEL.LOANACCOUNTNO')}
        digitsOnly
        maxLength={11}
        keyboardType="number-pad"
      />
      <IDInput name="hkid" label={t('COMMON_FORM.FIELD_LABEL.CUSTOMERID')} ref={ref} onSubmitEditing={focusNext} />
      <BirthDateInput name="dob" label={t('COMMON_FORM.FIELD_LABEL.DOB')} btnLabel={t('continue')} />
    </>
  )
}

function lookUp(
  { loanAccountNo = '', hkid, dob }: FormValues[typeof LOANCONFIRMATION_FORM],
  loanType: Params['loanType'],
) {
  const request = { loanAccountNo, customerId: toCustomerId(hkid) ?? '', dob: formatDateWithHyphen(dob) }
  store.dispatch(loanType ? loanOfferConfirmVerify({ request }) : loanConfirmVerify({ request }))
}
