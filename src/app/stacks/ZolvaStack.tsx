import { useMemo, useState } from 'react'
import { accountAreaStateSelector } from '@/account/accountHome'
import { expireSession } from '@/account/session/endSession'
import { readAppUsageSelector } from '@/core/appSlice'
import { getFocusedRoutes } from '@/core/navigation'
import { showZolvaTimeoutDialog } from '@/shared/flow/sessionDialogs'
import { useAppSelector } from '@/core/store'
import { ROUTES, type RouteName } from '@/core/tables/routes'
import { INFO_SCREENS } from '@/core/tables/screens'
import { ScreenStack } from '@/ui/stack/ScreenStack'
import { startOver } from '@/shared/flow/flowReset'
import { updateSessionTimer, showSessionExpiry, useSessionTimer } from '@/shared/flow/sessionTimer'
import { withTermsFirst } from './BackToTerms'
import { zolvaScreens } from './zolvaScreens'

/** Shows the account area. It is mounted twice: in the drawer and in the `swa` stack. */
export function ZolvaStackNavigator() {
  const area = useAppSelector(accountAreaStateSelector)
  const own = zolvaScreens[area]
  const ownerOf = useScreenOwners(area !== 'loggedOut')
  const hasAcceptedTerms = useAppSelector(readAppUsageSelector)
  const screens = useMemo(() => (hasAcceptedTerms ? own : withTermsFirst(own)), [hasAcceptedTerms, own])
  const timer = useSessionTimer({ onTimeout })
  return <ScreenStack screens={screens} ownerOf={ownerOf} onStateChange={state => updateSessionTimer(timer, state)} />
}

/**
 * Returns a function that names the owner of a screen. `ScreenStack` closes a screen when its owner changes.
 * Some screens exist with and without a login. A logout closes them all. A login closes them too, because a visitor may
 * have filled in a form. Only screens to read stay open, if one of them is in front: a push message may have opened it
 * during the login.
 */
function useScreenOwners(isLoggedIn: boolean) {
  const [session, setSession] = useState({ logouts: 0, isLoggedIn, isReading: false })
  // Set while rendering. Otherwise the last customer's screen would be visible for a moment.
  if (session.isLoggedIn !== isLoggedIn) {
    const isReading = INFO_SCREENS.includes(getFocusedRoutes().at(-1)?.name ?? '')
    setSession({ logouts: session.logouts + (isLoggedIn ? 0 : 1), isLoggedIn, isReading })
  }
  const owner = `after logout ${session.logouts}`
  const stays = (screen: RouteName) => !session.isLoggedIn || (session.isReading && INFO_SCREENS.includes(screen))
  return (screen: RouteName) => (stays(screen) ? owner : `${owner}, logged in`)
}

/** Logs the customer out before the alert shows. */
function onTimeout() {
  expireSession()
  const onConfirmSecondary = () => startOver(ROUTES.Zolva, ROUTES.ZolvaLogin)
  showSessionExpiry(
    onConfirm => showZolvaTimeoutDialog({ onConfirm, onConfirmSecondary, answeredByLink: true }),
    () => startOver(ROUTES.Zolva, ROUTES.ZolvaLanding),
  )
}
