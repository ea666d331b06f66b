import { useFocusEffect, type NavigationState } from '@react-navigation/native'
import { useEffect } from 'react'
import { expireSession } from '@/account/session/endSession'
import { readAppUsageSelector } from '@/core/appSlice'
import { FIREBASE_EVENT, handleEventLogger } from '@/core/analyticsEvents'
import { showTimeoutDialog } from '@/shared/flow/sessionDialogs'
import { setBeforeOpenListener } from '@/core/navigation'
import { useAppSelector } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { onBackButton } from '@/platform/backButton'
import { ScreenStack } from '@/ui/stack/ScreenStack'
import { resetSwaFlow } from '@/shared/flow/flowReset'
import { followFlows, makeWay } from '@/shared/flow/flows'
import { followNavigation, tellOfExpiry, useSessionTimer } from '@/shared/flow/sessionTimer'
import { newcomersScreens, swaScreens } from './swaScreens'
import { watchNetwork } from './watchNetwork'

/** Nearly every screen of the app, the account area among them. */
export function SwaStackNavigator() {
  const hasBegun = useAppSelector(readAppUsageSelector)

  const timer = useSessionTimer({ onTimeout })

  useEffect(watchNetwork, [])
  useEffect(() => setBeforeOpenListener(makeWay), [])
  useFocusEffect(keepBackButtonStill)

  function onStateChange(state: NavigationState) {
    followFlows(state)
    const route = followNavigation(timer, state)
    if (route === ROUTES.LoanRequest) handleEventLogger(FIREBASE_EVENT.page.swa)
  }
  return <ScreenStack screens={hasBegun ? swaScreens : newcomersScreens} onStateChange={onStateChange} />
}

/** Whoever is logged in is so no longer when the question shows: what lies behind it may be opened another way. */
function onTimeout() {
  expireSession()
  tellOfExpiry(
    onConfirm => showTimeoutDialog({ onConfirm, answeredByLink: true }),
    () => void resetSwaFlow(),
  )
}

/** Every screen of the stack has its own ways out. */
function keepBackButtonStill() {
  let stop: (() => void) | undefined
  // When the stack comes with the first frame, the navigation container is only about to add its own handler, which goes
  // back. The latest is asked first.
  const timer = setTimeout(() => (stop = onBackButton(() => true)))
  return () => {
    clearTimeout(timer)
    stop?.()
  }
}
