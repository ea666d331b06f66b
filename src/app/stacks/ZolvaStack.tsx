import { useMemo } from 'react'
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
  const own = zolvaScreens[useAppSelector(accountAreaSelector)]
  const hasBegun = useAppSelector(readAppUsageSelector)
  const screens = useMemo(() => (hasBegun ? own : throughTerms(own)), [hasBegun, own])
  const timer = useSessionTimer({ onTimeout })
  return <ScreenStack screens={screens} onStateChange={state => followNavigation(timer, state)} />
}

/** The session has ended before anybody is asked. */
function onTimeout() {
  expireSession()
  setTimeout(showZolvaTimeoutDialog, DIALOG_DELAY_MS, {
    onConfirm: () => startOver(ROUTES.Zolva, ROUTES.ZolvaLanding),
    onConfirmSecondary: () => startOver(ROUTES.Zolva, ROUTES.ZolvaLogin),
  })
}
