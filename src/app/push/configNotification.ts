import { followMessage } from '@/app/links/pushRoutes'
import { whenReady } from '@/app/links/whenReady'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import { navigateWithDeepLink, type Destination } from '@/core/navigation'
import { localNotifications, push } from '@/platform/push'

const open = (destination: Destination) => void whenReady().then(() => navigateWithDeepLink(destination))

/** Must run while the scripts load: a notification that is tapped may have to start the app. */
export function configNotification() {
  // The system shows these by itself, and asks only for a listener.
  push.onBackground(() => {})
  localNotifications.configure(({ tapped, data }) => {
    if (tapped) followMessage(data, open).catch(captureErrorWithExtraData)
  })
}
