import { useEffect } from 'react'
import { showAlert } from '@/core/alerts'
import { trackCurrentScreen, navigate, pop, replace } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { useLanguage } from '@/i18n/translator'
import { getFirstStep } from '../firstStep'
import { checkIdentityService, isIamSmartAvailable, showIdentityCheckUnavailable } from '../identityCheck'

/** A repeated identity check has no next step, so the button opens the home screen. */
const showNoCheckPossible = () =>
  showAlert(
    { message: 'common:IDV_POPUP.TEXT', primaryBtnTitle: 'common:IDV_POPUP.CANCEL' },
    { primaryBtnOnClick: () => navigate(ROUTES.HomeScreen), showCloseIcon: false },
  )

function openFirstStep() {
  pop()
  replace(getFirstStep())
}

/**
 * Shows an alert if the lender can't check identities at the moment and iAM Smart can't be used either. Its button
 * skips the identity check and opens the first step. With `isRetake`, the check can't be skipped, so the button opens
 * the home screen. The lender is asked when the screen opens, and again when the language changes.
 */
export function useIdentityServiceAlert(isRetake: boolean) {
  const language = useLanguage()
  useEffect(() => {
    let isActive = true
    async function check() {
      const isHere = trackCurrentScreen()
      const isHealthy = await checkIdentityService()
      if (!isActive || !isHere() || isHealthy || isIamSmartAvailable()) return
      if (isRetake) showNoCheckPossible()
      else showIdentityCheckUnavailable(openFirstStep)
    }
    void check()
    return () => {
      isActive = false
    }
  }, [language, isRetake])
}
