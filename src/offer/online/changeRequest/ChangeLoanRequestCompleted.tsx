import { useState } from 'react'
import { store } from '@/core/store'
import { useTexts } from '@/i18n/translator'
import { stlApplicationSelector } from '@/offer/online/stlSlice'
import { ThankYou } from '@/shared/result/ThankYou'

/** The lender looks at the request anew. */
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
