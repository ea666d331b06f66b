import { call } from 'typed-redux-saga'
import { updateNotificationLang } from '@/app/appSlice'
import { onEvery } from '@/core/workflow'
import { NotificationService } from './notificationService'

export function* rootNotificationSaga() {
  yield* onEvery(updateNotificationLang, updateNotificationLangAction)
}

export function* updateNotificationLangAction() {
  yield* call(NotificationService().updateNotificationLang)
}
