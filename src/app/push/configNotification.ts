import { openPushMessage } from '@/app/links/pushRoutes'
import { waitForFirstScreen } from '@/app/links/waitForFirstScreen'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import { navigateWithDeepLink, type Destination } from '@/core/navigation'
import { localNotifications, push } from '@/platform/push'

const open = (destination: Destination) => void waitForFirstScreen().then(() => navigateWithDeepLink(destination))

/**
 * Registers the handlers for notifications. A tap on a notification that the app itself has shown opens its link and
 * its screen. Call it while the app's code loads, because the tap may have started the app.
 */
export function configNotification() {
  // The system shows these messages by itself, but requires a handler.
  push.onBackgroundMessage(() => {})
  localNotifications.configure(({ tapped, data }) => {
    if (tapped) openPushMessage(data, open).catch(captureErrorWithExtraData)
  })
}
