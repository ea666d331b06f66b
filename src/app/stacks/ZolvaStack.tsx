import { useMemo, useState } from 'react'
import { accountAreaSelector } from '@/account/accountHome'
import { expireSession } from '@/account/session/endSession'
import { readAppUsageSelector } from '@/core/appSlice'
import { showZolvaTimeoutDialog } from '@/shared/flow/sessionDialogs'
import { useAppSelector } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { ScreenStack } from '@/ui/stack/ScreenStack'
import { startOver } from '@/shared/flow/flowReset'
import { DIALOG_DELAY_MS, followNavigation, useSessionTimer } from '@/shared/flow/sessionTimer'
import { throughTerms } from './BackToTerms'
import { zolvaScreens } from './zolvaScreens'

/** The account area. It stands in the drawer, and inside the other stack. */
export function ZolvaStackNavigator() {
  const area = useAppSelector(accountAreaSelector)
  const own = zolvaScreens[area]
  const logouts = useLogouts(area === 'loggedOut')
  const hasBegun = useAppSelector(readAppUsageSelector)
  const screens = useMemo(() => (hasBegun ? own : throughTerms(own)), [hasBegun, own])
  const timer = useSessionTimer({ onTimeout })
  return (
    <ScreenStack
      screens={screens}
      owner={`after logout ${logouts}`}
      onStateChange={state => followNavigation(timer, state)}
    />
  )
}

/** Some pages are there with and without a login, as it opens them. None may outlive it. */
function useLogouts(isLoggedOut: boolean) {
  const [logouts, setLogouts] = useState({ count: 0, isLoggedOut })
  if (logouts.isLoggedOut === isLoggedOut) return logouts.count
  const count = logouts.count + (isLoggedOut ? 1 : 0)
  // At once, or the last customer's page would show for a moment.
  setLogouts({ count, isLoggedOut })
  return count
}

/** The session has ended before anybody is asked. */
function onTimeout() {
  expireSession()
  setTimeout(showZolvaTimeoutDialog, DIALOG_DELAY_MS, {
    onConfirm: () => startOver(ROUTES.Zolva, ROUTES.ZolvaLanding),
    onConfirmSecondary: () => startOver(ROUTES.Zolva, ROUTES.ZolvaLogin),
  })
}
