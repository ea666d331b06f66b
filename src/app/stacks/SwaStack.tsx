import { useFocusEffect, type NavigationState } from '@react-navigation/native'
import { useEffect, useMemo } from 'react'
import { readAppUsageSelector } from '@/app/appSlice'
import { FIREBASE_EVENT, handleEventLogger } from '@/core/analyticsEvents'
import { showTimeoutDialog } from '@/core/sessionDialogs'
import { useAppSelector } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { useFormDispatch } from '@/forms/formStore'
import { onBackButton } from '@/platform/backButton'
import { ScreenStack } from '@/ui/stack/ScreenStack'
import { resetSwaFlow } from './flowReset'
import { DIALOG_DELAY_MS, followNavigation, useSessionTimer } from './sessionTimer'
import { firstRunScreens, swaScreens } from './swaScreens'
import { watchNetwork } from './watchNetwork'

/** Nearly every screen of the app, the account area among them. */
export function SwaStackNavigator() {
  const formDispatch = useFormDispatch()
  const hasBegun = useAppSelector(readAppUsageSelector)
  const screens = useMemo(() => swaScreens(formDispatch), [formDispatch])

  const onTimeout = useMemo(() => {
    const onConfirm = () => void resetSwaFlow(formDispatch)
    return () => void setTimeout(showTimeoutDialog, DIALOG_DELAY_MS, { onConfirm })
  }, [formDispatch])
  const timer = useSessionTimer({ onTimeout })

  useEffect(watchNetwork, [])
  useFocusEffect(keepBackButtonStill)

  function onStateChange(state: NavigationState) {
    const route = followNavigation(timer, state)
    if (route === ROUTES.LoanRequest) handleEventLogger(FIREBASE_EVENT.page.swa)
  }
  return <ScreenStack screens={hasBegun ? screens : [...firstRunScreens, ...screens]} onStateChange={onStateChange} />
}

/** Every screen of the stack has its own ways out. */
const keepBackButtonStill = () => onBackButton(() => true)
