import { DeviceEventEmitter } from 'react-native'

// Simulates the native side of expo-notifications.

type Notification = { identifier: string; content: { title?: string; data?: object }; trigger: object | null }

/** The notifications that the phone shows, the newest last. */
export const shownNotifications: Notification[] = []

/**
 * Tells the app that the user has tapped a notification. Doesn't bring the app to the foreground. `request` is an entry
 * of `shownNotifications`.
 */
export const tapNotification = (request: Notification) =>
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
    async scheduleNotificationAsync(
      identifier: string,
      content: Notification['content'],
      trigger: Notification['trigger'],
    ) {
      shownNotifications.push({ identifier, content, trigger })
      return identifier
    },
  },
}
