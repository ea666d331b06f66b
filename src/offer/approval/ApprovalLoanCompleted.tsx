import { useRoute } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { store, useAppSelector } from '@/core/store'
import { FormSection } from '@/forms/kit/FormSection'
import { useTexts } from '@/i18n/translator'
import { LoanResultScreen } from '@/offer/LoanResultScreen'
import { getReferralCodeRequest, referralCodeSelector } from '@/core/mgmSlice'
import { ViewAgreementButton } from './ViewAgreementButton'
import { reportApprovalProgress } from './reportApprovalProgress'
import { prioritisedLoanSelector } from './palSlice'

/** `refNumber` is the reference number of the accepted loan, not of the letter. */
type Params = { refNumber: string }

declare module '@/core/navigation' {
  interface RouteParams {
    ApprovalLoanCompleted: Params
  }
}

/**
 * Shows that the loan is accepted, with its reference number. The customer still has to sign the agreement and send it
 * to the branch.
 */
export function ApprovalLoanCompleted() {
  const t = useTexts('approvalLoan')
  const { refNumber } = useRoute().params as Params
  const { customerId, preApprovalReferenceNumber } = useAppSelector(prioritisedLoanSelector)
  const { referralCodeForStl } = useAppSelector(referralCodeSelector)

  useEffect(() => void reportApprovalProgress(preApprovalReferenceNumber, 'finish'), [preApprovalReferenceNumber])
  // Until the request has succeeded, the referral code in the store may be another customer's.
  const [isCodeKnown, setCodeKnown] = useState(false)
  useEffect(() => {
    const successCallback = () => setCodeKnown(true)
    if (customerId) store.dispatch(getReferralCodeRequest({ customerId, isSTL: true, successCallback }))
  }, [customerId])
  return (
    <LoanResultScreen
      topText={t('your_loan_confirmed').trim()}
      yourReference={t('ref_no')}
      referenceNumber={refNumber}
      hotline={t('sign_loan_agreement')}
      referralCode={isCodeKnown ? referralCodeForStl : ''}
    >
      <FormSection useFormWidth>
        <ViewAgreementButton />
      </FormSection>
    </LoanResultScreen>
  )
}
