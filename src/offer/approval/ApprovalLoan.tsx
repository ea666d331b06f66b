import { useFocusEffect, useRoute } from '@react-navigation/native'
import { useCallback, useRef } from 'react'
import { toCustomerId } from '@/core/helpers/formats'
import { store } from '@/core/store'
import { APPROVALLOAN_FORM } from '@/core/tables/formNames'
import type { FormValues } from '@/forms/formValues'
import { IDInput } from '@/forms/inputs/IDInput'
import { FormContainer } from '@/forms/kit/FormContainer'
import { FormFooter } from '@/forms/kit/FormFooter'
import { FormSection } from '@/forms/kit/FormSection'
import { useForm } from '@/forms/useForm'
import { approvalLoanSchema } from '@/forms/validation'
import { useTexts } from '@/i18n/translator'
import { LoanSearchAnimation } from '@/offer/LoanSearchAnimation'
import { AccountNumberInput } from '@/shared/identity/AccountNumberInput'
import { reportApprovalProgress } from './reportApprovalProgress'
import { setPreapprovalVerification } from './palSlice'

type Params = {
  /** The number of the lender's letter, if the link in the letter has opened the screen. */
  referenceNumber?: string
}

declare module '@/core/navigation' {
  interface RouteParams {
    ApprovalLoan: Params | undefined
  }
}

const LETTER_NUMBER = /^51\d{9}$/

/**
 * Shows the form that finds a prioritised approval, by the number of the lender's letter and the identity card number.
 */
export function ApprovalLoan() {
  const t = useTexts('approvalLoan')
  const { referenceNumber }: Params = useRoute().params ?? {}
  const form = useForm({ formId: APPROVALLOAN_FORM, schema: approvalLoanSchema })
  const { goToField, getValue, setValue } = form

  const filledIn = useRef<string>(undefined)
  const isLogged = useRef(false)
  const hasBegun = useRef(false)
  useFocusEffect(
    useCallback(() => {
      // Fills in the number of each link only once. The screen gets focus again when a popup closes, and the customer
      // may have corrected the number.
      if (referenceNumber && referenceNumber !== filledIn.current) setValue('referenceNumber', referenceNumber)
      filledIn.current = referenceNumber
      const known = getValue('referenceNumber') ?? ''
      if (!isLogged.current && LETTER_NUMBER.test(known)) {
        isLogged.current = true
        reportApprovalProgress(known, 'start')
      }
      if (hasBegun.current) return
      hasBegun.current = true
      return goToField(known ? 'hkid' : 'referenceNumber')
    }, [referenceNumber, getValue, setValue, goToField]),
  )
  return (
    <FormContainer
      form={form}
      onSubmit={verify}
      footer={<FormFooter showHints={false} hint={t('warning')} hintSize={10} />}
    >
      <FormSection>
        <LoanSearchAnimation />
        <AccountNumberInput
          name="referenceNumber"
          label={t('pri_app_ref_number')}
          digitsOnly
          maxLength={11}
          keyboardType="number-pad"
          // The lender counts only customers who came by the link in the letter. So a typed number isn't reported.
          onChangeText={() => (isLogged.current = true)}
        />
        <IDInput name="hkid" label={t('hkid')} />
      </FormSection>
    </FormContainer>
  )
}

const verify = ({ referenceNumber = '', hkid }: FormValues[typeof APPROVALLOAN_FORM]) =>
  store.dispatch(
    setPreapprovalVerification({
      preApprovalReferenceNumber: referenceNumber,
      customerId: toCustomerId(hkid) ?? '',
    }),
  )
