import { useState } from 'react'
import { store } from '@/core/store'
import { useTexts } from '@/i18n/translator'
import { stlApplicationSelector } from '@/offer/online/stlSlice'
import { ThankYou } from '@/shared/result/ThankYou'

/** Shows that the change request was received, with the application's reference number. */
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
