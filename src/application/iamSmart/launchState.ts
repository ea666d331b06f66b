import { randomUUID } from 'expo-crypto'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import { secureStore } from '@/platform/secureStore'

const KEY = 'IAMSMART_STATE'

/** Of the launch that this run of the app has begun or ended last. */
let last: string | null | undefined

/** A new sign for each launch of iAM Smart, which hands it back when it returns. */
export async function renewLaunchState() {
  last = randomUUID()
  // Stored, because the system may end the app while iAM Smart is in front. A phone without room has to do without.
  await secureStore.set(KEY, last).catch(captureErrorWithExtraData)
  return last
}

/** The applicant has left the application. A return from iAM Smart would tell the next one about them. */
export async function endLaunch() {
  last = null
  await secureStore.remove(KEY)
}

/** Whether a return from iAM Smart belongs to the last launch. Anybody can send a link that looks like one. */
export async function isOfLastLaunch(state: string | undefined) {
  const known = last === undefined ? await secureStore.get(KEY).catch(captureErrorWithExtraData) : last
  return !!state && state === known
}
