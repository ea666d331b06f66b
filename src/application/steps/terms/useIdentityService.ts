import { useEffect } from 'react'
import { showAlert } from '@/core/alerts'
import { trackCurrentScreen, navigate, pop, replace } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { useLanguage } from '@/i18n/translator'
import { firstStep } from '../firstStep'
import { askIdentityService, canIamSmartStandIn, offerToSkip } from '../identityCheck'

/** A repeated identity check has no next step, so the button opens the home screen. */
const showNoCheckPossible = () =>
  showAlert(
    { message: 'common:IDV_POPUP.TEXT', primaryBtnTitle: 'common:IDV_POPUP.CANCEL' },
    { primaryBtnOnClick: () => navigate(ROUTES.HomeScreen), showCloseIcon: false },
  )

function openFirstStep() {
  pop()
  replace(firstStep())
}

/**
 * Shows an alert if identities can't be checked at the moment, neither by the lender nor by iAM Smart. Its button skips
 * the identity check. `isRetake`: the application was submitted before, so the button opens the home screen.
 */
export function useIdentityService(isRetake: boolean) {
  const language = useLanguage()
  useEffect(() => {
    let isActive = true
    async function check() {
      const isHere = trackCurrentScreen()
      const isHealthy = await askIdentityService()
      if (!isActive || !isHere() || isHealthy || canIamSmartStandIn()) return
      if (isRetake) showNoCheckPossible()
      else offerToSkip(openFirstStep)
    }
    void check()
    return () => {
      isActive = false
    }
  }, [language, isRetake])
}
