import { call, cancelled, delay, put, select } from 'typed-redux-saga'
import { isPasskeyRemoteEnabled, passkeyRegistrationDetection } from '@/account/passkey/passkeySlice'
import { isSupportedPasskey } from '@/account/passkey/passkeySupport'
import { biometrySelector } from '@/core/appSlice'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import { replaceIfOpen } from '@/core/navigation'
import { store } from '@/core/store'
import { ROUTES, type RouteName } from '@/core/tables/routes'
import { BIOMETRY_PROMPTED_PREFIX } from '@/core/tables/storageKeys'
import { onLatest } from '@/core/sagaWatchers'
import { storage } from '@/platform/storage'
import { withTimeout } from '@/platform/withTimeout'
import { initPrompt, promptStateSelector, resetPrompt, type PromptState } from './promptSlice'

/** What opens after a login, before the account home is shown. */
export type PostLoginPromptParams = {
  /** This login has bound the account to this device. */
  deviceBound?: boolean
  /** Ask for a new password, because the old one has expired. */
  promptResetPwd?: boolean
  /** The screen that the customer wanted to open before the login. */
  nextRoute?: RouteName
  /** Offer a passkey. */
  promptPasskey?: boolean
  /** Offer the biometric login. */
  promptBio?: boolean
}

declare module '@/core/navigation' {
  interface RouteParams {
    ZolvaHome: PostLoginPromptParams | undefined
  }
}

const HAND_OVER_MS = 50
/** In milliseconds. If the lender takes longer to say whether the customer has a passkey, none is offered. */
const OFFER_LIMIT_MS = 5000

/** Opens the account home after a login, with what to offer first. */
export function* promptSaga() {
  yield* onLatest(initPrompt, initPromptSaga)
}

/**
 * Opens the account home after a login, and tells it what to offer first. An offer that can't be decided is left out.
 */
function* initPromptSaga() {
  const facts = yield* select(promptStateSelector)
  // `ZolvaLanding` dispatches `initPrompt` again once the login is done.
  if (facts.isLogin) return
  try {
    const { deviceBound, passwordExpired, nextRoute } = facts
    const offers = facts.username ? yield* findOffers(facts) : {}
    yield* delay(HAND_OVER_MS)
    const steps = { deviceBound, promptResetPwd: passwordExpired, nextRoute, ...offers }
    replaceIfOpen(ROUTES.ZolvaHomeLanding, ROUTES.ZolvaHome, facts.canGoToNextRouteAfterLogin ? steps : {})
  } finally {
    // A newer run that has cancelled this one still needs the state.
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
  return withTimeout(OFFER_LIMIT_MS, answer).catch(() => false)
}

/**
 * Returns whether to offer the biometric login. Each customer gets that offer at most once on a device, after their
 * first login.
 */
async function isBiometryDue({ username, loginWithPasskey }: PromptState) {
  const key = BIOMETRY_PROMPTED_PREFIX + username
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
