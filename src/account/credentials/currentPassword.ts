import { createMemorySecret } from '@/core/storeReset'

/** The password that the customer has just proved, for the screen of the new one. */
export const currentPassword = createMemorySecret<string>()
