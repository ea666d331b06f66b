import { resetIdvState } from '@/application/idvSlice'
import { setIsRouteFromDeepLink } from '@/core/appSlice'
import { clearMemorySecrets, resetStoreExcept } from '@/core/storeReset'
import { store, type RootState } from '@/core/store'
import { outlivesLogout } from '@/core/tables/storageKeys'
import { captureExceptionToSentry } from '@/platform/crashReports'
import { storage, storedKeys } from '@/platform/storage'
import { emptyFormsExcept, FLOWS, type Flow } from './flows'

type Memory = { [Slice in keyof RootState]?: true | readonly (keyof RootState[Slice])[] }

/** The lender's content, and what is true of this phone whoever holds it. */
const PHONE = {
  language: true,
  cms: true,
  district: true,
  option: true,
  // All but the messages of the inbox.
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
  // Home offers to go on with what the phone remembers, for as long as the lender allows.
  resumeApplication: ['resumeApplStatus', 'resumeExpiryDays', 'isResumeAppEnabled'],
  // The limits are the same for everybody.
  repayment: ['repaymentSysConfig'],
  // Whether the login offers a passkey.
  passkey: ['remoteConfig', 'localConfig', 'registeredInDevice', 'usedInDevice'],
  // A message that was tapped waits for the login.
  prompt: ['notiRoute', 'notiSubsequentRoute'],
} satisfies Memory

/** Whoever is logged in stays so, whatever becomes of an application. */
const ACCOUNT = {
  app: true,
  zolva: true,
  repayment: true,
  passkey: true,
  prompt: true,
  deviceBinding: true,
} satisfies Memory

/** What visitors have open goes on without the account. What the account holder had open has ended by then. */
const FLOW_MEMORY = Object.fromEntries(
  Object.values<Flow>(FLOWS).flatMap(({ slices = {} }) => Object.keys(slices).map(name => [name, true as const])),
)

/** An application may begin over what somebody else reads or fills in. That goes with its own screens. */
const OTHER_FLOWS = { stl: true, loanConfirmation: true, pal: true, document: true } satisfies Memory

/**
 * The ways out, and what stays after each. Everything else is forgotten, also what somebody adds tomorrow: whoever comes
 * next on this phone finds nothing of it.
 */
const EXITS = {
  /** The login screen greets the last customer by name, and hides amounts as they wanted. */
  logout: {
    ...PHONE,
    ...FLOW_MEMORY,
    // A visitor's friend. The code that the customer passes on is their own.
    mgm: ['friendCode', 'fromDeepLink', 'isValid', 'validateMsg'],
    zolva: ['username', 'userInfo', 'eyeAmountShow'],
  },
  /** The customer quits, or nobody went on for half an hour. An offer goes with its own screens. */
  quit: { ...PHONE, ...ACCOUNT, stl: true, loanConfirmation: true },
  /** The customer turns the loan down, and may still recommend the lender. */
  refused: { ...PHONE, ...ACCOUNT, mgm: true },
  /** The applicant begins again, perhaps with the same friend's code. */
  anew: { ...PHONE, ...ACCOUNT, ...OTHER_FLOWS, mgm: true },
  /** An unfinished application goes on in the place of whatever was begun here. What was found of it lies ready. */
  resumed: {
    ...PHONE,
    ...ACCOUNT,
    ...OTHER_FLOWS,
    resumeApplication: true,
    customer: true,
    otp: true,
    mgm: true,
  },
  /** The flow has come to its end. */
  finished: { ...PHONE, ...ACCOUNT },
} satisfies Record<string, Memory>

export type Exit = keyof typeof EXITS

export function forget(exit: Exit) {
  store.dispatch(resetStoreExcept(EXITS[exit]))
  emptyFormsExcept(EXITS[exit])
  if (exit === 'logout') return forgetCustomer()
  // Workflows that wait for an answer about the applicant end with it.
  store.dispatch(resetIdvState())
  store.dispatch(setIsRouteFromDeepLink(false))
}

function forgetCustomer() {
  clearMemorySecrets()
  forgetStored().catch(captureExceptionToSentry)
}

async function forgetStored() {
  for (const key of await storedKeys()) if (!outlivesLogout(key)) await storage.remove(key)
}
