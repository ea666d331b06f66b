import { call, put, select } from 'typed-redux-saga'
import { dataOf, tellRefusal } from '@/account/servicing/ask'
import { jwtSelector } from '@/account/zolvaSlice'
import {
  changeLoading,
  changeNotification,
  getNotificationById,
  getNotificationByIdSuccess,
  getNotifications,
  getNotificationsFailure,
  getNotificationsSuccess,
  getOldNotificationById,
  notificationInfoSelector,
  updateNotificationLang,
  type InboxNotification,
  type MessageId,
  type PublicInboxMessage,
} from '@/core/appSlice'
import { captureErrorWithExtraData, type ApiResponse } from '@/core/gateway/httpService'
import { onEvery } from '@/core/workflow'
import { showAlert } from '@/core/alerts'
import { NotificationService } from './notificationService'
import { isSame, openedMessages } from './openedMessages'

export function* rootNotificationSaga() {
  yield* onEvery(getNotifications, getNotificationsAction)
  yield* onEvery(getNotificationById, getNotificationByIdAction)
  yield* onEvery(changeNotification, changeNotificationAction)
  yield* onEvery(getOldNotificationById, getOldNotificationByIdAction)
  yield* onEvery(updateNotificationLang, updateNotificationLangAction)
}

function* getNotificationsAction() {
  yield* put(changeLoading(true))
  try {
    const reply = yield* call(NotificationService().getNotifications, yield* select(jwtSelector))
    if (reply?.status?.status !== 200) {
      tellRefusal(reply)
      yield* put(getNotificationsFailure())
      return
    }
    const marks = yield* call(openedMessages.read)
    const list = reply.data.map(message => {
      const mark = marks.findLast(({ id }) => isSame(id, message.id))
      return { ...message, isRead: mark?.isRead !== false }
    })
    yield* call(openedMessages.write, list)
    yield* put(getNotificationsSuccess(list))
  } catch (error) {
    captureErrorWithExtraData(error)
    yield* put(getNotificationsFailure())
  } finally {
    yield* put(changeLoading(false))
  }
}

function* getNotificationByIdAction({ payload: id }: ReturnType<typeof getNotificationById>) {
  const token = yield* select(jwtSelector)
  yield* readMessage(id, () => NotificationService().getNotificationById(token, id))
}

function* getOldNotificationByIdAction({ payload: id }: ReturnType<typeof getOldNotificationById>) {
  yield* readMessage(id, () => NotificationService().getSingleNotification(id))
}

type Texts = Omit<InboxNotification, 'id'> | Omit<PublicInboxMessage, 'id'>

function* readMessage(id: MessageId, ask: () => Promise<ApiResponse<Texts | null> | undefined>) {
  yield* put(changeLoading(true))
  try {
    const message = dataOf(yield* call(ask))
    // The message keeps the name by which it was asked for: its reader waits for that one.
    if (message) yield* put(getNotificationByIdSuccess({ ...message, id } as InboxNotification | PublicInboxMessage))
    else showAlert({ message: 'common:SERVER_ERROR' })
  } finally {
    yield* put(changeLoading(false))
  }
}

/** From now on the message counts as opened. One that the list doesn't hold, as a link can open it, is remembered too. */
function* changeNotificationAction({ payload: { id } }: ReturnType<typeof changeNotification>) {
  try {
    const list = yield* select(notificationInfoSelector)
    if (list.some(message => isSame(message.id, id))) {
      const changed = list.map(message => (isSame(message.id, id) ? { ...message, isRead: false } : message))
      yield* put(getNotificationsSuccess(changed))
      yield* call(openedMessages.write, changed)
    } else {
      const others = (yield* call(openedMessages.read)).filter(mark => !isSame(mark.id, id))
      yield* call(openedMessages.write, [...others, { id, isRead: false }])
    }
  } catch (error) {
    captureErrorWithExtraData(error)
    yield* put(getNotificationsFailure())
  }
}

function* updateNotificationLangAction() {
  yield* call(NotificationService().updateNotificationLang)
}
