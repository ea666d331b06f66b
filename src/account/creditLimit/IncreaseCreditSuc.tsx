import { useState } from 'react'
import { RequestConfirmation } from '@/account/changes/RequestConfirmation'
import { increaseCreditLimitInfo, increaseCreditSelector } from '@/account/zolvaSlice'
import SubmitAnimation from '@/assets/animations/SubmitAnimation.json'
import { formatAmount, formatPhone } from '@/core/helpers/formats'
import { store } from '@/core/store'
import { useTexts } from '@/i18n/translator'

/** Shows that the lender has received the request for a higher credit limit. */
export function IncreaseCreditSuc() {
  const t = useTexts('increaseCreditLimit')
  // Read once, because the request is cleared while the screen closes.
  const [request] = useState(() => increaseCreditSelector(store.getState()))
  const wanted = request?.requestedCreditLimit
  return (
    <RequestConfirmation
      animation={SubmitAnimation}
      text={t('successful_submission_field')}
      referenceLabel={t('request_reference')}
      referenceNumber={request?.referenceNumber}
      rows={[
        { start: t('requested_credit_limit_field'), value: wanted ? `HK$${formatAmount(wanted)}` : undefined },
        { start: t('zolva_account'), value: request?.loanAccountNo ?? '' },
        { start: t('mobile_no'), value: formatPhone(request?.contactNumber) },
      ]}
      onLeave={() => {
        // The account area is mounted twice. A newer request from its other copy must stay in the store.
        if (increaseCreditSelector(store.getState()) !== request) return
        store.dispatch(increaseCreditLimitInfo({ loanAccountNo: null }))
      }}
    />
  )
}
