import { push } from '@/platform/push'

/** Where the lender's push messages find this device; null when it can't be told. */
export const getPushToken = () => push.token().catch(() => null)
