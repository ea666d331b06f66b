import { credentials } from '@/platform/credentials'
import { storage } from '@/platform/storage'

const PROMPTED_AT = 'PASSKEY_BINDING_PROMPTED_AT'

/** Everybody who logs in on this device is reminded by themselves. */
async function getPasskeyBindingPromptStorageKey() {
  const last = await credentials.get()
  return last ? `${PROMPTED_AT}_${last.username}` : PROMPTED_AT
}

/** In milliseconds since 1970. */
export async function getPasskeyBindingPromptedAt() {
  const time = await storage.get(await getPasskeyBindingPromptStorageKey())
  return time ? Number(time) : undefined
}

export const setPasskeyBindingPromptedAt = async (time: number) =>
  storage.set(await getPasskeyBindingPromptStorageKey(), String(time))
