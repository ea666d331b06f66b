import { useEffect } from 'react'
import { setIsNotificationEnabled } from '@/core/appSlice'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import { languageSelector } from '@/core/language/languageSlice'
import { store, useAppSelector } from '@/core/store'
import { NOTIFICATION_STATUS, NOTIFICATION_TOPICS } from '@/core/tables/notifications'
import { STORAGES } from '@/core/tables/storageKeys'
import type { LanguageCode } from '@/i18n/translator'
import { appState } from '@/platform/appState'
import { device } from '@/platform/device'
import { localNotifications, push, type PushMessage } from '@/platform/push'
import { settings } from '@/platform/settings'
import { storage } from '@/platform/storage'

/**
 * Asks for the permission to show notifications, and subscribes the phone to the lender's push messages in the app's
 * language. Shows messages that arrive while the app is in the foreground. Keeps in the store whether notifications are
 * allowed.
 */
export function usePushMessages() {
  const language = useAppSelector(languageSelector)

  useEffect(() => {
    const check = () => void checkPermission().catch(captureErrorWithExtraData)
    check()
    return appState.onChange(phase => phase === 'active' && check())
  }, [])

  useEffect(() => {
    subscribeFor(language)
    prepareDevice().catch(captureErrorWithExtraData)
    return push.onForegroundMessage(showMessage)
  }, [language])
}

const channelId = settings.notificationChannelId || 'tallyraapp'

/**
 * Asks for the permission to show notifications. Android asks only if there is a channel. iOS has no push token before
 * the registration.
 */
async function prepareDevice() {
  if (device.platform === 'android') {
    await localNotifications.createChannel({
      id: channelId,
      name: 'TALLYRA Notification',
      description: 'TALLYRA notifications',
    })
  }
  await push.requestPermission()
  if (device.platform === 'ios') await push.registerDevice()
}

const topics = Object.values(NOTIFICATION_TOPICS)
const subscribe = (topic: string) => void push.subscribe(topic).catch(() => undefined)
const unsubscribe = (topic: string) => void push.unsubscribe(topic).catch(() => undefined)

function subscribeFor(language: LanguageCode) {
  const other = language === 'tc' ? NOTIFICATION_TOPICS.EN : NOTIFICATION_TOPICS.TC
  unsubscribe(other)
  topics.filter(topic => topic !== other).forEach(subscribe)
}

/**
 * Stores whether notifications are allowed, and updates the subscriptions if that has changed. The user can change it
 * in the system's settings while the app is in the background.
 */
async function checkPermission() {
  const known = await storage.get(STORAGES.NOTIFICATION_STATUS)
  const isAllowed = await push.permission()
  store.dispatch(setIsNotificationEnabled(isAllowed))
  const status = isAllowed ? NOTIFICATION_STATUS.ENABLED : NOTIFICATION_STATUS.DISABLED
  if (known === status) return
  if (isAllowed) subscribeFor(store.getState().language.lang)
  else topics.forEach(unsubscribe)
  await storage.set(STORAGES.NOTIFICATION_STATUS, status)
}

/** Shows a push message as a notification. The system doesn't do this while the app is in the foreground. */
function showMessage({ messageId, from, sentTime, notification, data = {} }: PushMessage) {
  if (!messageId && !from && !sentTime) return
  const { title = '', body: message = '' } = notification ?? {}
  localNotifications.show({ channelId, title, message, messageId, data }).catch(captureErrorWithExtraData)
}
