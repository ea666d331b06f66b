import { getLastLogin } from '@/account/biometry/biometry'
import { PASSKEY_PROMPTED_AT } from '@/core/tables/storageKeys'
import { storage } from '@/platform/storage'

/** The reminder of each customer who logs in on this device has a key of its own. */
async function getPasskeyBindingPromptStorageKey() {
  const last = await getLastLogin()
  return last ? `${PASSKEY_PROMPTED_AT}_${last.username}` : PASSKEY_PROMPTED_AT
}

/** When the last reminder was, in milliseconds since 1970. */
export async function getPasskeyBindingPromptedAt() {
  const time = await storage.get(await getPasskeyBindingPromptStorageKey())
  return time ? Number(time) : undefined
}

export const setPasskeyBindingPromptedAt = async (time: number) =>
  storage.set(await getPasskeyBindingPromptStorageKey(), String(time))
