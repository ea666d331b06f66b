import { showBanner } from './simulatedScreen'
import { phone } from './simulatedPhone'
import type { localNotifications as phoneNotifications, push as phonePush } from './push'

let onNotification: Parameters<typeof phoneNotifications.configure>[0] = () => {}

export const push: typeof phonePush = {
  async getToken() {
    const { pushToken } = phone.conditions
    if (pushToken === null) throw new Error('NO_PUSH_MESSAGES')
    return pushToken
  },
  permission: async () => phone.conditions.notificationsAllowed,
  requestPermission: async () => phone.conditions.notificationsAllowed,
  registerDevice: async () => {},
  async subscribe(topic) {
    phone.topics.add(topic)
  },
  async unsubscribe(topic) {
    phone.topics.delete(topic)
  },
  getInitialMessage: async () => phone.startedBy.message,
  onNotificationTap: listener => phone.on('tappedMessage', listener),
  onForegroundMessage: listener => phone.on('message', listener),
  // A browser doesn't open a closed page for a message.
  onBackgroundMessage: () => {},
}

export const localNotifications: typeof phoneNotifications = {
  configure(listener) {
    onNotification = listener
  },
  createChannel: async () => {},
  async show({ title, message, data }) {
    if (phone.conditions.notificationsAllowed) showBanner(title, message, () => onNotification({ tapped: true, data }))
  },
}
