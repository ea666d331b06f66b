import { registerRootComponent } from 'expo'
import { runRootSaga } from '@/core/store'
import { appState } from '@/platform/appState'
import { sentrySetup } from '@/platform/crashReports'
import { settings } from '@/platform/settings'
import { loadModule } from '@/platform/sharedCode'
import { loadFonts } from '@/ui/loadFonts'
import { AppRoot } from './App'
import { configNotification } from './push/configNotification'
import { rootSaga } from './rootSaga'
import { listenForShortcuts } from './start/shortcuts'
import { startBeforeFirstFrame } from './start/startUp'

loadFonts()
runRootSaga(rootSaga)
configNotification()
if (!['qa', 'dev'].includes(settings.sentryEnvironment)) sentrySetup()

// The local build shows samples of all components at this address. A released bundle doesn't contain them.
if (process.env.EXPO_PUBLIC_KIT === '1' && globalThis.location?.pathname.startsWith('/kit')) {
  void loadModule(() => import('@/kit/KitPage')).then(({ KitPage }) => registerRootComponent(KitPage))
} else {
  listenForShortcuts()
  // On Android, a push message starts a closed app in the background. Such a start must send no requests: all phones
  // would send them at the same time.
  if (appState.current() !== 'background') startBeforeFirstFrame()
  registerRootComponent(AppRoot)
}
