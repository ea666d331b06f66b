import { call, cancelled, delay, put, select } from 'typed-redux-saga'
import { isPasskeyRemoteEnabled, passkeyRegistrationDetection } from '@/account/passkey/passkeySlice'
import { isSupportedPasskey } from '@/account/passkey/passkeySupport'
import { biometrySelector } from '@/core/appSlice'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import { replaceIfOpen } from '@/core/navigation'
import { store } from '@/core/store'
import { ROUTES, type RouteName } from '@/core/tables/routes'
import { BIOMETRY_PROMPTED } from '@/core/tables/storageKeys'
import { onLatest } from '@/core/sagaWatchers'
import { storage } from '@/platform/storage'
import { within } from '@/platform/within'
import { initPrompt, promptStateSelector, resetPrompt, type PromptState } from './promptSlice'

/** What the account home has to do after a login before it shows itself. */
export type PostLoginPromptParams = {
  /** This login has just bound the account to the device. */
  deviceBound?: boolean
  promptResetPwd?: boolean
  /** Asked for before the login. */
  nextRoute?: RouteName
  promptPasskey?: boolean
  promptBio?: boolean
}

declare module '@/core/navigation' {
  interface RouteParams {
    ZolvaHome: PostLoginPromptParams | undefined
  }
}

const HAND_OVER_MS = 50
/** How long the way home waits for an offer. */
const OFFER_LIMIT_MS = 5000

export function* promptSaga() {
  yield* onLatest(initPrompt, initPromptSaga)
}

/** Leads from the login to the account home, whatever becomes of the offers on the way. */
function* initPromptSaga() {
  const facts = yield* select(promptStateSelector)
  // The account home asks again once the login is through.
  if (facts.isLogin) return
  try {
    const { deviceBound, passwordExpired, nextRoute } = facts
    const offers = facts.username ? yield* findOffers(facts) : {}
    yield* delay(HAND_OVER_MS)
    const steps = { deviceBound, promptResetPwd: passwordExpired, nextRoute, ...offers }
    replaceIfOpen(ROUTES.ZolvaHomeLanding, ROUTES.ZolvaHome, facts.canGoToNextRouteAfterLogin ? steps : {})
  } finally {
    // A newer run needs the facts too.
    if (!(yield* cancelled())) yield* put(resetPrompt())
  }
}

function* findOffers(facts: PromptState) {
  const promptPasskey = yield* call(isPasskeyDue, facts)
  const promptBio = yield* call(isBiometryDue, facts)
  return { promptPasskey, promptBio }
}

function isPasskeyDue({ passkeySupported }: PromptState) {
  const answer = new Promise<boolean>(resolve => {
    store.dispatch(
      passkeyRegistrationDetection({
        whenSuccess: ({ prompt }) =>
          resolve(prompt && isSupportedPasskey(isPasskeyRemoteEnabled(store.getState()), passkeySupported)),
        whenFailed: () => resolve(false),
      }),
    )
  })
  return within(OFFER_LIMIT_MS, answer).catch(() => false)
}

/** Only the first login of a customer on this device brings the offer. */
async function isBiometryDue({ username, loginWithPasskey }: PromptState) {
  const key = BIOMETRY_PROMPTED + username
  try {
    if (await storage.get(key)) return false
    await storage.set(key, 'TRUE')
  } catch (error) {
    captureErrorWithExtraData(error)
    return false
  }
  const { available, isActive } = biometrySelector(store.getState())
  return !loginWithPasskey && !(available && isActive)
}
