import { useState } from 'react'
import ProofUploadedAnimation from '@/assets/animations/ProofUploadedAnimation.json'
import { store } from '@/core/store'
import { useTexts } from '@/i18n/translator'
import { stlApplicationSelector } from '@/offer/online/stlSlice'
import { ThankYou } from '@/shared/result/ThankYou'
import { BankStepAnimation } from './BankStepAnimation'

/** Shows that the proof of the bank account was received. The lender checks it before paying out the loan. */
export function UploadBankDocsSuccessfully() {
  const t = useTexts()
  const [{ referenceNumber }] = useState(() => stlApplicationSelector(store.getState()))
  return (
    <ThankYou
      mainText
      topText={t('documentSubmission:validation_in_progress')}
      midText={t('documentSubmission:info_submit_content')}
      referenceNumber={referenceNumber}
      yourReference={t('swa:ref_no')}
      hotline={t('documentSubmission:contact_hotline')}
      Icon={<BankStepAnimation source={ProofUploadedAnimation} />}
      buttonLabel={t('swa:back_to_home')}
    />
  )
}
