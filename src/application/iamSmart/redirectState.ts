import { randomUUID } from 'expo-crypto'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import { secureStore } from '@/platform/secureStore'

const KEY = 'IAMSMART_STATE'

/**
 * The state of the last launch. Null after `clearRedirectState`. Undefined if the app has restarted: then it may be in
 * storage.
 */
let lastState: string | null | undefined

/**
 * Creates, stores and returns a random value. iAM Smart must send it back with its link, like the `state` parameter of
 * OAuth.
 */
export async function createRedirectState() {
  lastState = randomUUID()
  // Stored, because the system may end the app while iAM Smart is in front. With full storage, the value is only in
  // memory.
  await secureStore.set(KEY, lastState).catch(captureErrorWithExtraData)
  return lastState
}

/**
 * Makes the app ignore a later return from iAM Smart. Call it when the applicant leaves the application, so that the
 * next applicant doesn't get their data.
 */
export async function clearRedirectState() {
  lastState = null
  await secureStore.remove(KEY)
}

/**
 * Returns whether a link from iAM Smart has the `state` of the last launch. The app must ignore any other link, because
 * anyone could have made it. After `clearRedirectState`, no link is expected.
 */
export async function isExpectedRedirectState(state: string | undefined) {
  const expected = lastState === undefined ? await secureStore.get(KEY).catch(captureErrorWithExtraData) : lastState
  return !!state && state === expected
}
