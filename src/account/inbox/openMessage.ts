import { changeNotification, removeNotificationById, type MessageId } from '@/core/appSlice'
import { navigate } from '@/core/navigation'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'

declare module '@/core/navigation' {
  interface RouteParams {
    NotificationView: { id: MessageId }
    NotificationContent: { id: MessageId }
  }
}

const UUID = /^[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}$/i

/** Opens a message of the inbox. Those of the older kind, which have any other id, have a reader of their own. */
export function openMessage(id: MessageId) {
  if (id === '') return
  store.dispatch(removeNotificationById())
  navigate(UUID.test(String(id)) ? ROUTES.NotificationView : ROUTES.NotificationContent, { id })
  store.dispatch(changeNotification({ id }))
}
