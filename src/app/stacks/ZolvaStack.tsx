import { useMemo } from 'react'
import { accountAreaSelector } from '@/account/accountHome'
import { endSession } from '@/account/session/endSession'
import { showZolvaTimeoutDialog } from '@/core/sessionDialogs'
import { useAppSelector } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { useFormDispatch } from '@/forms/formStore'
import { ScreenStack } from '@/ui/stack/ScreenStack'
import { startOver } from './flowReset'
import { DIALOG_DELAY_MS, followNavigation, useSessionTimer } from './sessionTimer'
import { zolvaScreens } from './zolvaScreens'

/** The account area. It stands in the drawer, and inside the other stack. */
export function ZolvaStackNavigator() {
  const formDispatch = useFormDispatch()
  const groups = useMemo(() => zolvaScreens(formDispatch), [formDispatch])
  const area = useAppSelector(accountAreaSelector)
  const timer = useSessionTimer({ onTimeout })
  return <ScreenStack screens={groups[area]} onStateChange={state => followNavigation(timer, state)} />
}

const onTimeout = () =>
  void setTimeout(showZolvaTimeoutDialog, DIALOG_DELAY_MS, {
    onConfirm: () => logoutAfterTimeout(ROUTES.ZolvaLanding),
    onConfirmSecondary: () => logoutAfterTimeout(ROUTES.ZolvaLogin),
  })

/** The session has ended before the account area shows again. */
function logoutAfterTimeout(screen: 'ZolvaLanding' | 'ZolvaLogin') {
  endSession()
  startOver(ROUTES.Zolva, screen)
}
