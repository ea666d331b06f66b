import { getStoredLogin } from '@/account/biometry/biometry'
import { PASSKEY_PROMPTED_AT } from '@/core/tables/storageKeys'
import { storage } from '@/platform/storage'

/** Returns the storage key of the reminder. Each customer on this device has one. */
async function getPasskeyBindingPromptStorageKey() {
  const last = await getStoredLogin()
  return last ? `${PASSKEY_PROMPTED_AT}_${last.username}` : PASSKEY_PROMPTED_AT
}

/** Returns the time of the last reminder, in milliseconds since 1970. */
export async function getPasskeyBindingPromptedAt() {
  const time = await storage.get(await getPasskeyBindingPromptStorageKey())
  return time ? Number(time) : undefined
}

export const setPasskeyBindingPromptedAt = async (time: number) =>
  storage.set(await getPasskeyBindingPromptStorageKey(), String(time))
