import { useEffect, useState, type RefObject } from 'react'
import type { View } from 'react-native'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import { STORAGES } from '@/core/tables/storageKeys'
import { useTexts } from '@/i18n/translator'
import { storage } from '@/platform/storage'
import { CoachMarks } from '@/ui/popups/CoachMarks'
import { accountToRepayRef } from './accountToRepayRef'

type RepaymentGuideProps = {
  /** The account number. The tutorial waits for it, because the layout still changes until then. */
  activeAccount?: string
  repaymentMethodRef: RefObject<View | null>
}

/**
 * Shows a tutorial that points at the account number and the repayment methods. Once the customer has confirmed it, it
 * doesn't appear again. If they go back instead, it appears at the next visit.
 */
export function RepaymentGuide({ activeAccount, repaymentMethodRef }: RepaymentGuideProps) {
  const t = useTexts('repayment')
  const [isVisible, setVisible] = useState(false)
  const [marks] = useState(() => [
    { target: accountToRepayRef, text: `1. ${t('repayment_guide.ln_acct_info')}`, isClose: true },
    { target: repaymentMethodRef, text: `2. ${t('repayment_guide.fps_info')}` },
  ])
  useEffect(() => {
    storage
      .get(STORAGES.REPAYMENT_TUTORIAL)
      .then(stored => setVisible(stored !== 'TRUE'))
      .catch(captureErrorWithExtraData)
  }, [])

  if (!isVisible || !activeAccount) return null
  return (
    <CoachMarks
      marks={marks}
      buttonLabel={t('repayment_guide.guide_button')}
      onPress={() => {
        setVisible(false)
        storage.set(STORAGES.REPAYMENT_TUTORIAL, 'TRUE').catch(captureErrorWithExtraData)
      }}
      onDismiss={() => setVisible(false)}
      closesOutside
    />
  )
}
