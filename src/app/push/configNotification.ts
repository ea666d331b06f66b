import { openPushMessage } from '@/app/links/pushRoutes'
import { waitForFirstScreen } from '@/app/links/waitForFirstScreen'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import { navigateWithDeepLink, type Destination } from '@/core/navigation'
import { localNotifications, push } from '@/platform/push'

const open = (destination: Destination) => void waitForFirstScreen().then(() => navigateWithDeepLink(destination))

/**
 * Registers the handlers for notifications. If the user taps a notification that the app itself has shown, opens the
 * notification's target. Call this function while the app's code loads, because the tap may have started the app.
 */
export function configNotification() {
  // The system shows these messages by itself, but requires a handler.
  push.onBackgroundMessage(() => {})
  localNotifications.configure(({ tapped, data }) => {
    if (tapped) openPushMessage(data, open).catch(captureErrorWithExtraData)
  })
}
