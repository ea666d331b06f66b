import { useRoute, type RouteProp } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import {
  getNotificationById,
  getOldNotificationById,
  notificationSelector,
  type InboxNotification,
  type MessageId,
  type PublicInboxMessage,
} from '@/core/appSlice'
import { store, useAppSelector } from '@/core/store'
import { isSameId } from './openedMessages'

type Kinds = { notification: InboxNotification; public: PublicInboxMessage }
const ASK = { notification: getNotificationById, public: getOldNotificationById }

/**
 * Loads the message with the route's `id`. Returns it, or an empty object until it has arrived.
 * The store holds one message only. This one stays on its screen when another screen loads its own.
 */
export function useMessage<Kind extends keyof Kinds>(kind: Kind): Partial<Kinds[Kind]> {
  const id = useRoute<RouteProp<{ reader: { id?: MessageId } | undefined }>>().params?.id ?? ''
  useEffect(() => {
    if (id !== '') store.dispatch(ASK[kind](id))
  }, [kind, id])

  const latest = useAppSelector(notificationSelector)
  const [message, setMessage] = useState(latest)
  if (latest && latest !== message && isSameId(latest.id, id)) setMessage(latest)
  // The id belongs to a message of this kind only.
  return message && isSameId(message.id, id) ? (message as Kinds[Kind]) : {}
}
