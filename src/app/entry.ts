import { registerRootComponent } from 'expo'
import { runWorkflows } from '@/core/store'
import { AppRoot } from './App'
import { configNotification } from './push/configNotification'
import { rootSaga } from './rootSaga'

runWorkflows(rootSaga)
configNotification()

// The local build shows all controls at this address. A released bundle doesn't hold the page.
if (process.env.EXPO_PUBLIC_KIT === '1' && globalThis.location?.pathname.startsWith('/kit')) {
  void import('@/kit/KitPage').then(({ KitPage }) => registerRootComponent(KitPage))
} else {
  registerRootComponent(AppRoot)
}
