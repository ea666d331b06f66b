import { useEffect } from 'react'
import { showAlert } from '@/core/alerts'
import { trackCurrentScreen, navigate, pop, replace } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { useLanguage } from '@/i18n/translator'
import { firstStep } from '../firstStep'
import { askIdentityService, canIamSmartStandIn, offerToSkip } from '../identityCheck'

/** For somebody who came for the identity check alone: there is nothing to go on with. */
const sendHome = () =>
  showAlert(
    { message: 'common:IDV_POPUP.TEXT', primaryBtnTitle: 'common:IDV_POPUP.CANCEL' },
    { primaryBtnOnClick: () => navigate(ROUTES.HomeScreen), showCloseIcon: false },
  )

function goOnWithout() {
  pop()
  replace(firstStep())
}

/** Says so when no identity can be checked at the moment. */
export function useIdentityService(isRetake: boolean) {
  const language = useLanguage()
  useEffect(() => {
    let isWanted = true
    async function check() {
      const isHere = trackCurrentScreen()
      const isHealthy = await askIdentityService()
      if (!isWanted || !isHere() || isHealthy || canIamSmartStandIn()) return
      if (isRetake) sendHome()
      else offerToSkip(goOnWithout)
    }
    void check()
    return () => {
      isWanted = false
    }
  }, [language, isRetake])
}
