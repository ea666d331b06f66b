import { useState } from 'react'
import { setPosition, setRepaymentTutorialStatus } from '@/account/zolvaSlice'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import { store } from '@/core/store'
import { STORAGES } from '@/core/tables/storageKeys'
import { useTexts } from '@/i18n/translator'
import { storage } from '@/platform/storage'
import { CoachMarks } from '@/ui/popups/CoachMarks'
import type { MenuTutorialTargets } from './ZolvaMenu'
import type { CardTutorialTargets } from './ZolvaCard'

/**
 * Shows the tutorial of the account home. Once the customer has finished it, it doesn't appear again. If they go back
 * instead, `onDismiss` is called, and it starts again at the next visit.
 */
export function ZolvaTutorial({
  targets,
  onDismiss,
}: {
  targets: CardTutorialTargets & MenuTutorialTargets
  onDismiss: () => void
}) {
  const t = useTexts('zolva')
  const [step, setStep] = useState(0)
  const [steps] = useState(() => [
    [
      { target: targets.availableCreditLimit, text: t('av_cre_amount'), isAbove: true },
      { target: targets.creditLimit, text: t('tot_cre_lim') },
    ],
    [
      { target: targets.fundTransfer, text: t('click_2_transfer'), isAbove: true },
      { target: targets.increaseCreditLimit, text: t('topup_limit_break') },
    ],
    [{ target: targets.repaymentQR }, { target: targets.repaymentCode, text: t('repayment_tutorial_text') }],
  ])
  const marks = steps[step]
  if (!marks) return null

  function goOn() {
    setStep(step + 1)
    store.dispatch(setRepaymentTutorialStatus(step + 1 === steps.length - 1))
    if (step + 1 < steps.length) return
    storage.set(STORAGES.ZOLVA_TUTORIAL, 'TRUE').catch(captureErrorWithExtraData)
    store.dispatch(setPosition({ name: 'showTutorial', data: false }))
  }
  return (
    <CoachMarks
      key={step}
      marks={marks}
      buttonLabel={t(step === 0 ? 'next' : 'transaction_button')}
      onPress={goOn}
      onDismiss={() => {
        store.dispatch(setRepaymentTutorialStatus(false))
        onDismiss()
      }}
    />
  )
}
