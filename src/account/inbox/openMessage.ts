import { changeNotification, removeNotificationById, type MessageId } from '@/core/appSlice'
import { closeScreen, navigate } from '@/core/navigation'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { isSameMessageId } from './openedMessages'

declare module '@/core/navigation' {
  interface RouteParams {
    NotificationView: { id: MessageId }
    NotificationContent: { id: MessageId }
  }
}

const UUID = /^[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}$/i

/** Returns the route that shows this message. Messages of the older kind have an id that isn't a UUID. */
const getMessageRoute = (id: MessageId) =>
  UUID.test(String(id)) ? ROUTES.NotificationView : ROUTES.NotificationContent

/** Opens the screen of an inbox message and marks the message as opened. Does nothing if `id` is empty. */
export function openMessage(id: MessageId) {
  if (id === '') return
  store.dispatch(removeNotificationById())
  navigate(getMessageRoute(id), { id })
  store.dispatch(changeNotification({ id }))
}

/**
 * Closes the screen of an inbox message, for example because the message couldn't be loaded. If the screen shows
 * another message by now, it stays open.
 */
export const closeMessage = (id: MessageId) =>
  closeScreen(getMessageRoute(id), params => isSameMessageId((params as { id: MessageId } | undefined)?.id ?? '', id))
