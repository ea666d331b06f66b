import { useState } from 'react'
import { ChangeSubmitted } from '@/account/changes/ChangeSubmitted'
import { increaseCreditLimitInfo, increaseCreditSelector } from '@/account/zolvaSlice'
import SubmitAnimation from '@/assets/animations/SubmitAnimation.json'
import { formatAmount, formatPhone } from '@/core/helpers/formats'
import { store } from '@/core/store'
import { useTexts } from '@/i18n/translator'

export function IncreaseCreditSuc() {
  const t = useTexts('increaseCreditLimit')
  // The request is forgotten while the page closes.
  const [request] = useState(() => increaseCreditSelector(store.getState()))
  const wanted = request?.requestedCreditLimit
  return (
    <ChangeSubmitted
      source={SubmitAnimation}
      text={t('successful_submission_field')}
      caption={t('request_reference')}
      referenceNumber={request?.referenceNumber}
      rows={[
        { start: t('requested_credit_limit_field'), value: wanted ? `HK$${formatAmount(wanted)}` : undefined },
        { start: t('zolva_account'), value: request?.loanAccountNo ?? '' },
        { start: t('mobile_no'), value: formatPhone(request?.contactNumber) },
      ]}
      onLeave={() => {
        // Another may have been asked for since, in the account area beside this one.
        if (increaseCreditSelector(store.getState()) !== request) return
        store.dispatch(increaseCreditLimitInfo({ loanAccountNo: null }))
      }}
    />
  )
}
