import { secretBox } from '@/core/forgetting'

/** The password that the customer has just proved, for the screen of the new one. */
export const currentPassword = secretBox<string>()
