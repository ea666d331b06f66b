import { NavigationContainer } from '@react-navigation/native'
import { useLayoutEffect, useRef, useState } from 'react'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { Provider } from 'react-redux'
import { ClarityService } from '@/core/clarityService'
import { getCurrentRouteName, navigationRef } from '@/core/navigation'
import { store } from '@/core/store'
import { FormProvider } from '@/forms/formStore'
import { registerNavigation, TouchBoundary } from '@/platform/crashReports'
import { GestureRoot } from '@/platform/GestureRoot'
import { GlobalDialog } from '@/ui/feedback/GlobalDialog'
import { GlobalToast } from '@/ui/feedback/GlobalToast'
import { Loading } from '@/ui/feedback/Loading'
import { Splash } from '@/ui/feedback/Splash'
import { PortalHost } from '@/ui/portal'
import { DrawerNavigator } from './drawer/DrawerNavigator'
import { useLinks } from './start/useLinks'
import { useNotifications } from './push/useNotifications'
import { MaintenanceModal } from './start/MaintenanceModal'
import { SpecialNotice } from './start/SpecialNotice'
import { beginStart, continueStart, loadContent } from './start/startUp'
import { useNotices } from './start/useNotices'
import { useSplashScreen } from './start/useSplashScreen'

export function AppRoot() {
  return (
    <TouchBoundary>
      <GestureRoot>
        <Provider store={store}>
          <SafeAreaProvider>
            <FormProvider>
              <App />
            </FormProvider>
          </SafeAreaProvider>
        </Provider>
      </GestureRoot>
    </TouchBoundary>
  )
}

function App() {
  const isSplashUp = useSplashScreen()
  const { maintenance, specialNotices, checkMaintenance } = useNotices()
  const followStartLink = useLinks()
  const lastScreen = useRef<string>(undefined)
  useNotifications()

  const [canBegin, setCanBegin] = useState(false)
  useLayoutEffect(() => {
    void beginStart().then(() => setCanBegin(true))
    continueStart()
  }, [])

  async function onReady() {
    registerNavigation(navigationRef)
    followStartLink()
    await ClarityService.initialize(getCurrentRouteName() ?? 'Default Initial')
    if (!maintenance) loadContent()
  }

  function onStateChange() {
    const screen = getCurrentRouteName()
    if (!screen || screen === lastScreen.current) return
    lastScreen.current = screen
    void ClarityService.setCurrentScreenName(screen)
  }

  return (
    <>
      <NavigationContainer
        ref={navigationRef}
        documentTitle={{ enabled: false }}
        navigationInChildEnabled
        onReady={onReady}
        onStateChange={onStateChange}
      >
        {canBegin && <DrawerNavigator />}
        <GlobalDialog />
        <GlobalToast />
        {!isSplashUp && <Loading />}
      </NavigationContainer>
      <PortalHost />
      <Splash isLoaded={!isSplashUp} isMaintenance={!!maintenance} />
      {maintenance && <MaintenanceModal notice={maintenance} onRetry={checkMaintenance} />}
      {specialNotices.length > 0 && <SpecialNotice specialNotice={specialNotices} />}
    </>
  )
}
