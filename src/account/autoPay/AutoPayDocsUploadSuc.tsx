import { useState } from 'react'
import { RequestConfirmation } from '@/account/changes/RequestConfirmation'
import { bankAccountSelector, referenceSelector } from '@/account/zolvaSlice'
import ProofUploadedAnimation from '@/assets/animations/ProofUploadedAnimation.json'
import { store } from '@/core/store'
import { useTexts } from '@/i18n/translator'

/** The positions of the masked characters, counted from the start of the bank code. */
const HIDDEN = [7, 8, 9]

/** Shows that the lender has received the request for AutoPay. */
export function AutoPayDocsUploadSuc() {
  const t = useTexts('submittedProofSuc')
  // Read once, because the customer may enter another bank account before this screen closes.
  const [bank] = useState(() => bankAccountSelector(store.getState()))
  const [referenceNumber] = useState(() => referenceSelector(store.getState()))
  const { loanAccountNo, bankName, bankCode, bankAccount } = bank
  const masked = [...`${bankCode}-${bankAccount}`].map((sign, place) => (HIDDEN.includes(place) ? '*' : sign)).join('')
  return (
    <RequestConfirmation
      animation={ProofUploadedAnimation}
      text={t('prompt_submitProofSuc')}
      referenceLabel={t('reference_no')}
      referenceNumber={referenceNumber}
      rows={[
        { start: t('zolva_account'), value: loanAccountNo },
        { start: t('autoPay_account'), value: `${bankName}\n${masked}` },
      ]}
    />
  )
}
