import { createMemorySecret } from '@/core/storeReset'

/** Holds the current password in memory, once it was verified, until `SetNewPassword` has closed. */
export const currentPassword = createMemorySecret<string>()
