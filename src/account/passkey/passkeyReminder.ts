import { getStoredLogin } from '@/account/biometry/biometry'
import { PASSKEY_PROMPTED_AT_PREFIX } from '@/core/tables/storageKeys'
import { storage } from '@/platform/storage'

/**
 * Returns the storage key of the time when the wait for the next passkey offer began. Each customer on this
 * device has their own.
 */
async function getPasskeyBindingPromptStorageKey() {
  const last = await getStoredLogin()
  return last ? `${PASSKEY_PROMPTED_AT_PREFIX}_${last.username}` : PASSKEY_PROMPTED_AT_PREFIX
}

/**
 * Returns when this customer's wait for the next passkey offer began, in milliseconds since 1970. The wait lasts
 * `PASSKEY_REMINDER_DAYS`. The wait begins when the customer postpones an offer, or when the lender reports a passkey.
 * Undefined if no time is stored. The promise rejects if the phone's storage can't be read.
 */
export async function getPasskeyBindingPromptedAt() {
  const time = await storage.get(await getPasskeyBindingPromptStorageKey())
  return time ? Number(time) : undefined
}

/**
 * Stores when this customer's wait for the next passkey offer began, in milliseconds since 1970. The wait lasts
 * `PASSKEY_REMINDER_DAYS`. The promise rejects if the phone's storage is full.
 */
export const setPasskeyBindingPromptedAt = async (time: number) =>
  storage.set(await getPasskeyBindingPromptStorageKey(), String(time))
