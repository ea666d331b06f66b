import { followMessage } from '@/app/links/pushRoutes'
import { whenReady } from '@/app/links/whenReady'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import { navigateWithDeepLink, type Destination } from '@/core/navigation'
import { localNotifications, push } from '@/platform/push'

const open = (destination: Destination) => void whenReady().then(() => navigateWithDeepLink(destination))

/**
 * Registers the handler for tapped notifications. Call it while the app's code loads, because a tapped notification may
 * have started the app.
 */
export function configNotification() {
  // The system shows these messages by itself, but requires a handler.
  push.onBackground(() => {})
  localNotifications.configure(({ tapped, data }) => {
    if (tapped) followMessage(data, open).catch(captureErrorWithExtraData)
  })
}
