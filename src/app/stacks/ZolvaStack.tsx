import { useMemo, useState } from 'react'
import { accountAreaSelector } from '@/account/accountHome'
import { expireSession } from '@/account/session/endSession'
import { readAppUsageSelector } from '@/core/appSlice'
import { getFocusedRoutes } from '@/core/navigation'
import { showZolvaTimeoutDialog } from '@/shared/flow/sessionDialogs'
import { useAppSelector } from '@/core/store'
import { ROUTES, type RouteName } from '@/core/tables/routes'
import { INFO_SCREENS } from '@/core/tables/screens'
import { ScreenStack } from '@/ui/stack/ScreenStack'
import { startOver } from '@/shared/flow/flowReset'
import { followNavigation, tellOfExpiry, useSessionTimer } from '@/shared/flow/sessionTimer'
import { throughTerms } from './BackToTerms'
import { zolvaScreens } from './zolvaScreens'

/** The account area. It stands in the drawer, and inside the other stack. */
export function ZolvaStackNavigator() {
  const area = useAppSelector(accountAreaSelector)
  const own = zolvaScreens[area]
  const ownerOf = usePageOwners(area !== 'loggedOut')
  const hasBegun = useAppSelector(readAppUsageSelector)
  const screens = useMemo(() => (hasBegun ? own : throughTerms(own)), [hasBegun, own])
  const timer = useSessionTimer({ onTimeout })
  return <ScreenStack screens={screens} ownerOf={ownerOf} onStateChange={state => followNavigation(timer, state)} />
}

/**
 * Some pages are there with and without a login, as it opens them. None may outlive it, and whoever logs in finds nothing
 * that a visitor has filled in. What they are reading stays: a message may have opened it on their way in.
 */
function usePageOwners(isLoggedIn: boolean) {
  const [session, setSession] = useState({ logouts: 0, isLoggedIn, isReading: false })
  // At once, or the last one's page would show for a moment.
  if (session.isLoggedIn !== isLoggedIn) {
    const isReading = INFO_SCREENS.includes(getFocusedRoutes().at(-1)?.name ?? '')
    setSession({ logouts: session.logouts + (isLoggedIn ? 0 : 1), isLoggedIn, isReading })
  }
  const owner = `after logout ${session.logouts}`
  const stays = (screen: RouteName) => !session.isLoggedIn || (session.isReading && INFO_SCREENS.includes(screen))
  return (screen: RouteName) => (stays(screen) ? owner : `${owner}, logged in`)
}

/** The session has ended before anybody is asked. */
function onTimeout() {
  expireSession()
  const onConfirmSecondary = () => startOver(ROUTES.Zolva, ROUTES.ZolvaLogin)
  tellOfExpiry(
    onConfirm => showZolvaTimeoutDialog({ onConfirm, onConfirmSecondary, answeredByLink: true }),
    () => startOver(ROUTES.Zolva, ROUTES.ZolvaLanding),
  )
}
