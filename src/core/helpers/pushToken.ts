import { push } from '@/platform/push'

/** Returns this device's token for push messages, or null if there is none. */
export const getPushToken = () => push.getToken().catch(() => null)
