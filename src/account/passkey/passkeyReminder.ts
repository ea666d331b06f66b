import { getStoredLogin } from '@/account/biometry/biometry'
import { PASSKEY_PROMPTED_AT } from '@/core/tables/storageKeys'
import { storage } from '@/platform/storage'

/**
 * Returns the storage key of the time from which the days until the next passkey offer count. Each customer on this
 * device has their own.
 */
async function getPasskeyBindingPromptStorageKey() {
  const last = await getStoredLogin()
  return last ? `${PASSKEY_PROMPTED_AT}_${last.username}` : PASSKEY_PROMPTED_AT
}

/**
 * Returns the time from which the days until the next passkey offer count, in milliseconds since 1970. Undefined if
 * none is stored for this customer.
 */
export async function getPasskeyBindingPromptedAt() {
  const time = await storage.get(await getPasskeyBindingPromptStorageKey())
  return time ? Number(time) : undefined
}

/** Stores the time from which the days until the next passkey offer count, in milliseconds since 1970. */
export const setPasskeyBindingPromptedAt = async (time: number) =>
  storage.set(await getPasskeyBindingPromptStorageKey(), String(time))
