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
import { isSame } from './openedMessages'

type Kinds = { notification: InboxNotification; public: PublicInboxMessage }
const ASK = { notification: getNotificationById, public: getOldNotificationById }

/** Asks for the message that the route names, and gives it once it is there. It stays when another reader has its own. */
export function useMessage<Kind extends keyof Kinds>(kind: Kind): Partial<Kinds[Kind]> {
  const id = useRoute<RouteProp<{ reader: { id?: MessageId } | undefined }>>().params?.id ?? ''
  useEffect(() => {
    if (id !== '') store.dispatch(ASK[kind](id))
  }, [kind, id])

  const latest = useAppSelector(notificationSelector)
  const [message, setMessage] = useState(latest)
  if (latest && latest !== message && isSame(latest.id, id)) setMessage(latest)
  // An id tells the kind.
  return message && isSame(message.id, id) ? (message as Kinds[Kind]) : {}
}
