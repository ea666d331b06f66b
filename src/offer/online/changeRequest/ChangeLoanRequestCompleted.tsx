import { useState } from 'react'
import { store } from '@/core/store'
import { useTexts } from '@/i18n/translator'
import { stlApplicationSelector } from '@/offer/online/stlSlice'
import { ThankYou } from '@/shared/result/ThankYou'

/** After a change request: the lender looks at the application anew. */
export function ChangeLoanRequestCompleted() {
  const t = useTexts('changeLoanRequest')
  const [{ referenceNumber }] = useState(() => stlApplicationSelector(store.getState()))
  return (
    <ThankYou
      mainText
      topText={t('displayField')}
      midText={t('subhead')}
      referenceNumber={referenceNumber}
      yourReference={t('referenceNo')}
      hotline={t('hint')}
      buttonLabel={t('back')}
    />
  )
}
