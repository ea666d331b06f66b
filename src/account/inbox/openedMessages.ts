import type { InboxNotification, MessageId } from '@/core/appSlice'
import { STORAGES } from '@/core/tables/storageKeys'
import { storage } from '@/platform/storage'

type Mark = Pick<InboxNotification, 'id' | 'isRead'>

/** `isRead` says the opposite of its name, in the app's state and on the phone. */
export const isUnread = ({ isRead }: Mark) => isRead === true

export const isSame = (one: MessageId, other: MessageId) => String(one) === String(other)

/** Which messages have been opened on this phone, whoever used it. */
export const openedMessages = {
  async read(): Promise<Mark[]> {
    const marks = parse(await storage.get(STORAGES.NOTIFICATION_TUTORIAL))
    return Array.isArray(marks) ? marks.filter(mark => mark?.id !== undefined) : []
  },
  write: (marks: Mark[]) =>
    storage.set(STORAGES.NOTIFICATION_TUTORIAL, JSON.stringify(marks.map(({ id, isRead }) => ({ id, isRead })))),
}

function parse(text: string | null): unknown {
  try {
    return JSON.parse(text ?? '[]')
  } catch {
    // Damaged marks are as good as none: nothing has been opened.
  }
}
