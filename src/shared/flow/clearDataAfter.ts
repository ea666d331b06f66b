import { resetIdvState } from '@/application/idvSlice'
import { setIsRouteFromDeepLink } from '@/core/appSlice'
import { clearMemorySecrets, resetStoreExcept } from '@/core/storeReset'
import { store, type RootState } from '@/core/store'
import { outlivesLogout } from '@/core/tables/storageKeys'
import { captureExceptionToSentry } from '@/platform/crashReports'
import { storage, getStoredKeys } from '@/platform/storage'
import { clearFormsExcept, FLOWS, type Flow } from './flows'

type KeptState = { [Slice in keyof RootState]?: true | readonly (keyof RootState[Slice])[] }

/** The lender's content, and state that belongs to the phone and not to a person. */
const PHONE_STATE = {
  language: true,
  cms: true,
  district: true,
  option: true,
  // Everything except the inbox messages.
  app: [
    'readAppUsage',
    'loading',
    'globalDialog',
    'linkInitialized',
    'biometry',
    'homePage',
    'showSplashScreen',
    'isRouteFromDeepLink',
    'firstTimeStatusChecking',
    'timer',
    'lastActiveTime',
    'splashAnimationFinished',
    'swaHomeArmSize',
    'headerHeight',
    'isNotificationEnabled',
  ],
  iAMSmart: ['isAppInstalled', 'isIAMSmartDisabled'],
  // The home screen offers to resume the application that is stored on the phone, for as many days as the lender
  // allows.
  resumeApplication: ['resumeApplStatus', 'resumeExpiryDays', 'isResumeAppEnabled'],
  // The limits are the same for all customers.
  repayment: ['repaymentSysConfig'],
  // Decides whether the login offers a passkey.
  passkey: ['remoteConfig', 'localConfig', 'registeredInDevice', 'usedInDevice'],
  // The screen that a tapped push message opens after the login.
  prompt: ['notiRoute', 'notiSubsequentRoute'],
} satisfies KeptState

/** A customer stays logged in when an application ends. */
const ACCOUNT_STATE = {
  app: true,
  zolva: true,
  repayment: true,
  passkey: true,
  prompt: true,
  deviceBinding: true,
} satisfies KeptState

/** Visitors can continue their flows after a customer has logged out. The customer's own flows have ended by then. */
const FLOW_SLICES = Object.fromEntries(
  Object.values<Flow>(FLOWS).flatMap(({ slices = {} }) => Object.keys(slices).map(name => [name, true as const])),
)

/** Open flows that an application doesn't replace. They are cleared when their own screens close. */
const OTHER_FLOWS = { stl: true, loanConfirmation: true, pal: true, document: true } satisfies KeptState

/**
 * The state that survives each event. Everything else is reset, also state that is added later, so that the next user
 * of the phone doesn't find it.
 */
const KEPT_AFTER = {
  /** Keeps the last customer's name for the login screen, and whether they have hidden amounts. */
  logout: {
    ...PHONE_STATE,
    ...FLOW_SLICES,
    // The code of the friend who referred a visitor. The customer's own referral code is reset.
    mgm: ['friendCode', 'fromDeepLink', 'isValid', 'validateMsg'],
    zolva: ['username', 'userInfo', 'eyeAmountShow'],
  },
  /**
   * The applicant quits, or the session timer has ended the flow. A loan offer is cleared when its own screens close.
   */
  quit: { ...PHONE_STATE, ...ACCOUNT_STATE, stl: true, loanConfirmation: true },
  /** The customer gives up an approved loan. They may still refer friends. */
  refused: { ...PHONE_STATE, ...ACCOUNT_STATE, mgm: true },
  /** A new application starts. It may use the referral code of the same friend. */
  anew: { ...PHONE_STATE, ...ACCOUNT_STATE, ...OTHER_FLOWS, mgm: true },
  /** An unfinished application continues, in place of the one in the forms. The data that was loaded for it stays. */
  resumed: {
    ...PHONE_STATE,
    ...ACCOUNT_STATE,
    ...OTHER_FLOWS,
    resumeApplication: true,
    customer: true,
    otp: true,
    mgm: true,
  },
  /** The flow is complete. */
  finished: { ...PHONE_STATE, ...ACCOUNT_STATE },
} satisfies Record<string, KeptState>

export type ClearingEvent = keyof typeof KEPT_AFTER

/**
 * Clears the data that must not survive this event:
 * - the store, except what `KEPT_AFTER` lists for the event
 * - the forms, except those of flows whose data stays
 * - after a logout: also the secrets in memory and, a moment later, the stored keys for which `outlivesLogout` returns
 *   false
 * - after any other event: also `isRouteFromDeepLink`. Ends the sagas that wait for an answer about the applicant. The
 *   lender may still carry out their requests, such as a save.
 */
export function clearDataAfter(event: ClearingEvent) {
  store.dispatch(resetStoreExcept(KEPT_AFTER[event]))
  clearFormsExcept(KEPT_AFTER[event])
  if (event === 'logout') return clearCustomerData()
  // Also cancels the sagas that wait for an answer about the applicant.
  store.dispatch(resetIdvState())
  // Only a logout keeps this.
  store.dispatch(setIsRouteFromDeepLink(false))
}

function clearCustomerData() {
  clearMemorySecrets()
  clearStorage().catch(captureExceptionToSentry)
}

async function clearStorage() {
  for (const key of await getStoredKeys()) if (!outlivesLogout(key)) await storage.remove(key)
}
