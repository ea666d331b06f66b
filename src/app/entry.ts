import { registerRootComponent } from 'expo'
import { runRootSaga } from '@/core/store'
import { appState } from '@/platform/appState'
import { sentrySetup } from '@/platform/crashReports'
import { settings } from '@/platform/settings'
import { fetchCode } from '@/platform/sharedCode'
import { loadFonts } from '@/ui/loadFonts'
import { AppRoot } from './App'
import { configNotification } from './push/configNotification'
import { rootSaga } from './rootSaga'
import { openShortcuts } from './start/shortcuts'
import { beginStart } from './start/startUp'

loadFonts()
runRootSaga(rootSaga)
configNotification()
if (!['qa', 'dev'].includes(settings.sentryEnvironment)) sentrySetup()

// The local build shows all controls at this address. A released bundle doesn't hold the page.
if (process.env.EXPO_PUBLIC_KIT === '1' && globalThis.location?.pathname.startsWith('/kit')) {
  void fetchCode(() => import('@/kit/KitPage')).then(({ KitPage }) => registerRootComponent(KitPage))
} else {
  openShortcuts()
  // A push message wakes a closed app on Android, without a screen. All phones at once would ask the lender for nothing.
  if (appState.current() !== 'background') beginStart()
  registerRootComponent(AppRoot)
}
