import { randomUUID } from 'expo-crypto'
import { secureStore } from '@/platform/secureStore'

// Stored, because the system may end the app while iAM Smart is in front.
const KEY = 'IAMSMART_STATE'

/** A new sign for each launch of iAM Smart, which hands it back when it returns. */
export async function renewLaunchState() {
  const state = randomUUID()
  await secureStore.set(KEY, state)
  return state
}

/** Whether a return from iAM Smart belongs to the last launch. Anybody can send a link that looks like one. */
export const isOfLastLaunch = async (state: string | undefined) => !!state && state === (await secureStore.get(KEY))
