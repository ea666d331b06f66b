import { createMemorySecret } from '@/core/storeReset'

/** Keeps the current password, once verified, for `SetNewPassword`. */
export const currentPassword = createMemorySecret<string>()
