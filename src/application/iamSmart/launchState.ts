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

/** The applicant has left the application. A return from iAM Smart would tell the next one about them. */
export const endLaunch = () => secureStore.remove(KEY)

/** Whether a return from iAM Smart belongs to the last launch. Anybody can send a link that looks like one. */
export const isOfLastLaunch = async (state: string | undefined) => !!state && state === (await secureStore.get(KEY))
