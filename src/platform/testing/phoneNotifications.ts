import { DeviceEventEmitter } from 'react-native'

// The native side of expo-notifications.

type Shown = { identifier: string; content: { title?: string; data?: object }; trigger: object | null }

/** What the phone shows, the latest last. */
export const shownNotifications: Shown[] = []

/** The user taps a notification. */
export const tapNotification = (request: Shown) =>
  DeviceEventEmitter.emit('onDidReceiveNotificationResponse', { notification: { date: 0, request } })

const events = { addListener: () => {}, removeListeners: () => {} }

export const notificationModules = {
  ExpoNotificationsEmitter: {
    ...events,
    getLastNotificationResponse: () => null,
    clearLastNotificationResponse: () => {},
  },
  ExpoNotificationsHandlerModule: { ...events, handleNotificationAsync: async () => {} },
  ExpoNotificationScheduler: {
    async scheduleNotificationAsync(identifier: string, content: Shown['content'], trigger: Shown['trigger']) {
      shownNotifications.push({ identifier, content, trigger })
      return identifier
    },
  },
}
