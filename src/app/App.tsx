import { NavigationContainer } from '@react-navigation/native'
import { useEffect, useRef } from 'react'
import { StatusBar } from 'react-native'
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context'
import { Provider } from 'react-redux'
import { splashAnimationFinishedSelector } from '@/core/appSlice'
import { ClarityService } from '@/core/clarityService'
import { recordTouch } from '@/core/lastPress'
import { getCurrentRouteName, navigationRef } from '@/core/navigation'
import { store, useAppSelector } from '@/core/store'
import { TRANSITION_TIME } from '@/core/tables/timeouts'
import { onBackButton } from '@/platform/backButton'
import { registerNavigationContainer, TouchBoundary } from '@/platform/crashReports'
import { PlatformProviders } from '@/platform/PlatformProviders'
import { prefetchSharedCode } from '@/platform/sharedCode'
import { blockTouches, TouchGate } from '@/platform/touches'
import { SCREEN_HEIGHT, SCREEN_WIDTH } from '@/ui/dimensions'
import { GlobalDialog } from '@/ui/feedback/GlobalDialog'
import { GlobalToast } from '@/ui/feedback/GlobalToast'
import { Loading } from '@/ui/feedback/Loading'
import { Splash } from '@/ui/feedback/Splash'
import { PortalHost } from '@/ui/portal'
import { ErrorBoundary } from '@/ui/stack/ErrorBoundary'
import { DrawerNavigator } from './drawer/DrawerNavigator'
import { documentTitle } from './start/documentTitle'
import { useDeepLinks } from './start/useDeepLinks'
import { usePushMessages } from './push/usePushMessages'
import { MaintenanceModal } from './start/MaintenanceModal'
import { OneWindow } from './start/OneWindow'
import { SpecialNotice } from './start/SpecialNotice'
import { startDeferredServices, loadContent, useIsFirstRunKnown } from './start/startUp'
import { useNotices } from './start/useNotices'
import { useSplashScreen } from './start/useSplashScreen'

/** Shows the app with everything around it, such as the store and the error boundary. */
export function AppRoot() {
  return (
    <OneWindow>
      <TouchBoundary>
        <PlatformProviders>
          <Provider store={store}>
            <SafeAreaProvider initialMetrics={initialWindowMetrics ?? NO_INSETS}>
              <TouchGate onTouch={recordTouch}>
                <ErrorBoundary>
                  <App />
                </ErrorBoundary>
              </TouchGate>
            </SafeAreaProvider>
          </Provider>
        </PlatformProviders>
      </TouchBoundary>
    </OneWindow>
  )
}

/** Browsers report the real insets later. They rarely have any. */
const NO_INSETS = {
  frame: { x: 0, y: 0, width: SCREEN_WIDTH, height: SCREEN_HEIGHT },
  insets: { top: 0, bottom: 0, left: 0, right: 0 },
}

function App() {
  const { maintenance, specialNotices, checkMaintenance } = useNotices()
  const followStartLink = useDeepLinks()
  const lastScreen = useRef<string>(undefined)
  usePushMessages()

  const isFirstRunKnown = useIsFirstRunKnown()
  useEffect(startDeferredServices, [])
  useEffect(() => onBackButton(goBackOneScreen), [])

  async function onReady() {
    registerNavigationContainer(navigationRef)
    followStartLink()
    await ClarityService.initialize(getCurrentRouteName() ?? 'Default Initial')
    if (!maintenance) loadContent()
  }

  function onStateChange() {
    blockTouches(TRANSITION_TIME)
    const screen = getCurrentRouteName()
    if (!screen || screen === lastScreen.current) return
    lastScreen.current = screen
    void ClarityService.setCurrentScreenName(screen)
  }

  return (
    <>
      <StatusBar barStyle="light-content" />
      <NavigationContainer
        ref={navigationRef}
        documentTitle={documentTitle}
        navigationInChildEnabled
        onReady={onReady}
        onStateChange={onStateChange}
      >
        {isFirstRunKnown && <DrawerNavigator />}
        <GlobalDialog />
        <GlobalToast />
      </NavigationContainer>
      <PortalHost />
      <FullScreenCover isMaintenance={!!maintenance} />
      {maintenance && <MaintenanceModal notice={maintenance} onRetry={checkMaintenance} />}
      {specialNotices.length > 0 && <SpecialNotice specialNotice={specialNotices} />}
    </>
  )
}

/**
 * Goes back to the previous screen. Returns whether there was one. Phones do this by themselves if no screen handles
 * the Back button. In browsers, Back would leave the app.
 */
function goBackOneScreen() {
  const canGoBack = navigationRef.isReady() && navigationRef.canGoBack()
  if (canGoBack) navigationRef.goBack()
  return canGoBack
}

/** Shows what covers the whole app while the user waits: first the splash screen, later the loading overlay. */
function FullScreenCover({ isMaintenance }: { isMaintenance: boolean }) {
  const isSplashUp = useSplashScreen()
  const isUncovered = useAppSelector(splashAnimationFinishedSelector)
  useEffect(() => {
    if (isUncovered) prefetchSharedCode()
  }, [isUncovered])
  return (
    <>
      {!isSplashUp && <Loading />}
      <Splash isLoaded={!isSplashUp} isMaintenance={isMaintenance} />
    </>
  )
}
