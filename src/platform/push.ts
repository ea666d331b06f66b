import {
  getInitialNotification,
  getMessaging,
  getToken,
  isDeviceRegisteredForRemoteMessages,
  onMessage,
  onNotificationOpenedApp,
  registerDeviceForRemoteMessages,
  type RemoteMessage,
  setBackgroundMessageHandler,
  subscribeToTopic,
  unsubscribeFromTopic,
} from '@react-native-firebase/messaging'
import * as Notifications from 'expo-notifications'
import { hasFirebase, supportsPushMessages } from './firebase'
import { withTimeout } from './withTimeout'

export type PushMessage = {
  messageId?: string
  from?: string
  sentTime?: number
  notification?: { title?: string; body?: string }
  data?: Record<string, string>
}

export type LocalNotification = {
  channelId: string
  title: string
  message: string
  messageId?: string
  data: Record<string, string>
}

const TOKEN_LIMIT_IN_MS = 5000
/** If a request for the token fails sooner than this, the caller has hardly waited. */
const NOTICEABLE_IN_MS = 1000

const isText = (entry: [string, unknown]): entry is [string, string] => typeof entry[1] === 'string'
const textsOf = (data?: object | null) => Object.fromEntries(Object.entries(data ?? {}).filter(isText))

const toMessage = ({ messageId, from, sentTime, notification, data }: RemoteMessage): PushMessage => ({
  messageId,
  from,
  sentTime,
  notification: notification && { title: notification.title, body: notification.body },
  data: textsOf(data),
})

const opened = new Set<string>()

/**
 * Returns null if this message was already reported. iOS reports the tap that starts the app twice: as the initial
 * message, and to the listeners.
 */
function toNewMessage(message: RemoteMessage): PushMessage | null {
  const { messageId } = message
  if (messageId && opened.has(messageId)) return null
  if (messageId) opened.add(messageId)
  return toMessage(message)
}

const isAllowed = ({ granted, ios }: Notifications.NotificationPermissionsStatus) =>
  ios ? ios.status === Notifications.IosAuthorizationStatus.AUTHORIZED : granted

let pendingToken: Promise<string> | undefined
/** True once a caller has waited for a token in vain, until there is one. */
let isTokenMissing = false

async function requestToken() {
  try {
    if (!(await supportsPushMessages())) throw new Error('NO_PUSH_MESSAGES')
    const token = await getToken(getMessaging())
    isTokenMissing = false
    return token
  } finally {
    pendingToken = undefined
  }
}

/** Push messages. A build without Firebase has none. */
export const push = {
  /**
   * Returns the token that lets the lender send push messages to this phone. Rejects if there is none after five
   * seconds.
   *
   * Each gateway call waits for the token. Once a call has waited in vain, later calls reject at once while there is
   * still no token. An error within the first second doesn't count as a wait. A new iPhone reports such an error
   * because it isn't registered yet. The next call should then wait and send the token, because it may be the login.
   */
  async getToken(): Promise<string> {
    const begun = Date.now()
    const answer = (pendingToken ??= requestToken())
    try {
      return await withTimeout(isTokenMissing ? 0 : TOKEN_LIMIT_IN_MS, answer)
    } catch (error) {
      isTokenMissing ||= Date.now() - begun >= NOTICEABLE_IN_MS
      throw error
    }
  },
  permission: async () => isAllowed(await Notifications.getPermissionsAsync()),
  requestPermission: async () =>
    isAllowed(
      await Notifications.requestPermissionsAsync({ ios: { allowAlert: true, allowBadge: true, allowSound: true } }),
    ),
  /**
   * Registers the phone for push messages, unless Firebase has done it already. Without this, iOS provides no token.
   */
  async registerDevice() {
    if (hasFirebase() && !isDeviceRegisteredForRemoteMessages(getMessaging())) {
      await registerDeviceForRemoteMessages(getMessaging())
    }
  },
  async subscribe(topic: string) {
    if (hasFirebase()) await subscribeToTopic(getMessaging(), topic)
  },
  async unsubscribe(topic: string) {
    if (hasFirebase()) await unsubscribeFromTopic(getMessaging(), topic)
  },
  /** Returns the message whose notification started the app, or null. */
  async getInitialMessage(): Promise<PushMessage | null> {
    const message = hasFirebase() ? await getInitialNotification(getMessaging()) : null
    return message && toNewMessage(message)
  },
  /** Calls `listener` when the user taps a notification and the app returns to the foreground. */
  onNotificationTap: (listener: (message: PushMessage) => void): (() => void) =>
    hasFirebase()
      ? onNotificationOpenedApp(getMessaging(), message => {
          const newMessage = toNewMessage(message)
          if (newMessage) listener(newMessage)
        })
      : () => {},
  /** Calls `listener` with each message that arrives while the app is in the foreground. */
  onForegroundMessage: (listener: (message: PushMessage) => void): (() => void) =>
    hasFirebase() ? onMessage(getMessaging(), message => listener(toMessage(message))) : () => {},
  /** Calls `listener` with each message that arrives while the app isn't in the foreground. */
  onBackgroundMessage(listener: (message: PushMessage) => void) {
    if (hasFirebase()) setBackgroundMessageHandler(getMessaging(), async message => listener(toMessage(message)))
  },
}

// Push messages come through here, too. The system shows their notifications, and `push` reports the taps on them.
const isLocal = ({ trigger }: Notifications.NotificationRequest) =>
  !(trigger && 'type' in trigger && trigger.type === 'push')

/** Notifications that the app itself shows. */
export const localNotifications = {
  /**
   * Shows local notifications even while the app is in the foreground. `onNotification` is called when the user taps
   * one, also if that has started the app.
   */
  configure(onNotification: (notification: { tapped: boolean; data: Record<string, string> }) => void) {
    Notifications.setNotificationHandler({
      handleNotification: async ({ request }) => ({
        shouldShowBanner: isLocal(request),
        shouldShowList: isLocal(request),
        shouldPlaySound: isLocal(request),
        shouldSetBadge: false,
      }),
    })
    const onTap = (response: Notifications.NotificationResponse | null) => {
      if (!response || !isLocal(response.notification.request)) return
      Notifications.clearLastNotificationResponse()
      onNotification({ tapped: true, data: textsOf(response.notification.request.content.data) })
    }
    onTap(Notifications.getLastNotificationResponse())
    Notifications.addNotificationResponseReceivedListener(onTap)
  },
  async createChannel({ id, name, description }: { id: string; name: string; description: string }) {
    await Notifications.setNotificationChannelAsync(id, {
      name,
      description,
      sound: 'default',
      importance: Notifications.AndroidImportance.HIGH,
      enableVibrate: true,
    })
  },
  async show({ channelId, title, message, messageId, data }: LocalNotification) {
    await Notifications.scheduleNotificationAsync({
      identifier: messageId,
      content: { title, body: message, data, sound: 'default' },
      trigger: { channelId },
    })
  },
}
