import { useEffect, useState, type RefObject } from 'react'
import type { View } from 'react-native'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import { holdOverlay } from '@/core/overlay'
import { STORAGES } from '@/core/tables/storageKeys'
import { useTexts } from '@/i18n/translator'
import { storage } from '@/platform/storage'
import { CoachMarks } from '@/ui/popups/CoachMarks'

const FIRST_LOOK_IN_MS = 4000

/**
 * Shows a tutorial that points at the button for repayments. It appears at each visit until the customer has confirmed
 * it. `repayment` is the ref of the button. Until it appears, the loading overlay covers the screen.
 */
export function AccountSettingGuide({ repayment }: { repayment: RefObject<View | null> }) {
  const t = useTexts('accountSettings')
  const [isDue, setDue] = useState(false)
  const [marks] = useState(() => [{ target: repayment, text: t('repayment_guide_text'), isAbove: true }])

  useEffect(() => {
    storage.get(STORAGES.ACCOUNT_SETTING_TUTORIAL).then(stored => {
      if (stored === 'TRUE') return
      const release = holdOverlay()
      // Not cancelled when the screen unmounts, because nothing else releases the overlay.
      setTimeout(() => {
        release()
        setDue(true)
      }, FIRST_LOOK_IN_MS)
    }, captureErrorWithExtraData)
  }, [])

  if (!isDue) return null
  return (
    <CoachMarks
      marks={marks}
      buttonLabel={t('guide_button')}
      onPress={() => {
        storage.set(STORAGES.ACCOUNT_SETTING_TUTORIAL, 'TRUE').catch(captureErrorWithExtraData)
        setDue(false)
      }}
      onDismiss={() => setDue(false)}
    />
  )
}
