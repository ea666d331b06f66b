import { useRoute } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { store, useAppSelector } from '@/core/store'
import { FormSection } from '@/forms/kit/FormSection'
import { useTexts } from '@/i18n/translator'
import { CompletedPage } from '@/offer/CompletedPage'
import { getReferralCodeRequest, referralCodeSelector } from '@/core/mgmSlice'
import { AgreementButton } from './AgreementButton'
import { logProgress } from './logProgress'
import { prioritisedLoanSelector } from './palSlice'

/** The number of the loan, not of the letter. */
type Params = { refNumber: string }

declare module '@/core/navigation' {
  interface RouteParams {
    ApprovalLoanCompleted: Params
  }
}

/** The approved loan is taken up. Its agreement still has to be signed and sent to the branch. */
export function ApprovalLoanCompleted() {
  const t = useTexts('approvalLoan')
  const { refNumber } = useRoute().params as Params
  const { customerId, preApprovalReferenceNumber } = useAppSelector(prioritisedLoanSelector)
  const { referralCodeForStl } = useAppSelector(referralCodeSelector)

  useEffect(() => void logProgress(preApprovalReferenceNumber, 'finish'), [preApprovalReferenceNumber])
  // Until then the phone may still remember the code of somebody who took a loan here before.
  const [isCodeKnown, setCodeKnown] = useState(false)
  useEffect(() => {
    const successCallback = () => setCodeKnown(true)
    if (customerId) store.dispatch(getReferralCodeRequest({ customerId, isSTL: true, successCallback }))
  }, [customerId])
  return (
    <CompletedPage
      topText={t('your_loan_confirmed').trim()}
      yourReference={t('ref_no')}
      referenceNumber={refNumber}
      hotline={t('sign_loan_agreement')}
      referralCode={isCodeKnown ? referralCodeForStl : ''}
    >
      <FormSection useFormWidth>
        <AgreementButton />
      </FormSection>
    </CompletedPage>
  )
}
