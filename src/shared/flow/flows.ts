import { setAccountHolder } from '@/application/customer/customerSlice'
import { resetIdvState } from '@/application/idvSlice'
import { resetStoreExcept, type KeptState } from '@/core/storeReset'
import {
  resetNestedStack,
  navigationRef,
  getFocusedRoutes,
  removeScreens,
  type Page,
  type RouteParams,
} from '@/core/navigation'
import type { OtpUsage } from '@/core/otpSlice'
import { store, type RootState } from '@/core/store'
import * as forms from '@/core/tables/formNames'
import { RESUME_TEMP_PREFIX } from '@/core/tables/resume'
import { ROUTES, type RouteName } from '@/core/tables/routes'
import { applicationSteps } from '@/core/tables/screens'
import { DROP_RESUME_FORMS, resetForms, formStore, RESET_FORM } from '@/forms/formStore'
import type { FormId } from '@/forms/formValues'

/** The slices that are reset with a flow. The listed fields keep their values. */
type Slices = { readonly [Slice in keyof RootState]?: readonly (keyof RootState[Slice])[] }

export type Flow = {
  screens: readonly RouteName[]
  /**
   * The usages of the one-time passwords that the flow requests on the shared screen `GenericOtp`. That screen replaces
   * the form before it, so it belongs to the flow, too.
   */
  otpUsages?: readonly OtpUsage[]
  forms?: readonly FormId[]
  slices?: Slices
  /** The flow's data stays after its screens have closed, so that the flow can be continued. */
  outlivesScreens?: boolean
}

/**
 * The flows, each with its screens and its data. An open flow belongs to one person, and the next user of the phone
 * must not see it. So its data is cleared when its screens close, unless it `outlivesScreens`. A customer's flows end
 * when they log out.
 */
export const FLOWS = {
  application: {
    outlivesScreens: true,
    screens: [
      ...applicationSteps,
      ROUTES.TutorialScreen,
      ROUTES.TnC,
      ROUTES.MGMReferral,
      ROUTES.ZolvaMobileVerificationInfo,
      ROUTES.UploadTu,
      ROUTES.SelectProductPage,
      ROUTES.SubmitSuccessfulPage,
    ],
    forms: [
      forms.CONTACT_FORM,
      forms.ZOLVA_CONTACT_FORM,
      forms.LOAN_FORM,
      forms.RESIDENTIAL_FORM,
      forms.RESIDENTIAL_FORM_TEMP,
      forms.PROMO_FORM,
      forms.MGM_FORM,
      forms.HKID_FORM,
      forms.PERSONAL_FORM,
      forms.EMPLOYMENT_FORM,
      forms.EMPLOYMENT_FORM_TEMP,
      forms.EXPENSE_FORM,
      forms.DECLARATION_FORM,
      forms.OCCUPATION_FORM,
      forms.OCCUPATION_FORM_TEMP,
      forms.MARITAL_FORM,
      forms.MARITAL_FORM_TEMP,
      forms.TEMP_FORM,
      forms.CROSS_SELL_FORM,
      forms.SUPPORTING_DOCS_FORM,
      forms.VERIFY_INFO_RESUME_APPLICATION_FORM,
    ],
    slices: {
      otp: [],
      idv: [],
      customer: [],
      iAMSmart: ['isAppInstalled', 'isIAMSmartDisabled'],
      // The home screen offers to resume the application that is stored on the phone, for as many days as the lender
      // allows.
      resumeApplication: ['resumeApplStatus', 'resumeExpiryDays', 'isResumeAppEnabled'],
      crossSell: [],
      // Resets the code of the friend who referred the applicant. A customer's own referral code stays.
      mgm: ['referralCode', 'referralCodeForStl', 'lastDbBranch'],
    },
  },
  /**
   * The applicant proves who they are, to resume an application. Only after that it is known whose application it is.
   */
  resumption: { screens: [ROUTES.VerifyInfoResumeApplication], otpUsages: ['SWA'] },
  offer: {
    screens: [ROUTES.LoanOffer],
    forms: [
      forms.LOGIN_LOAN_OFFER_FORM,
      forms.STL_APPLICATION_FORM,
      forms.CHANGE_LOAN_FORM,
      forms.DOCS_FORM,
      forms.STL_LOANCONFIRMATION_FORM,
    ],
    // The home screen still shows the status of the submitted application. `startSWA` asks it to start a new one.
    slices: { stl: ['loanStatus', 'startSWA'] },
  },
  branchLoan: {
    screens: [ROUTES.LoanConfirmation],
    forms: [forms.LOANCONFIRMATION_FORM],
    slices: { loanConfirmation: [] },
  },
  approval: {
    screens: [
      ROUTES.ApprovalLoan,
      ROUTES.ApprovalLoanInformation,
      ROUTES.ApprovalLoanDeclaration,
      ROUTES.ApprovalLoanSummary,
      ROUTES.ApprovalLoanCompleted,
    ],
    forms: [
      forms.APPROVALLOAN_FORM,
      forms.APPROVALLOANINFORMATION_FORM,
      forms.APPROVALLOANDECLARATION_FORM,
      forms.APPROVALLOANSUMMARY_FORM,
    ],
    slices: { pal: [] },
  },
  documents: {
    screens: [
      ROUTES.DocumentSubmission,
      ROUTES.DocumentSubmissionContact,
      ROUTES.DocumentSubmissionUpload,
      ROUTES.DocumentSubmissionSuccessful,
    ],
    forms: [forms.DOC_SUBMISSION_FORM, forms.CUSTOM_DOCUMENT_SUBMISSION_FORM],
  },
  documentLink: {
    screens: [ROUTES.SubmissionLandingPage, ROUTES.SubmissionUploadPage, ROUTES.SubmissionSuccessPage],
    slices: { document: [] },
  },
  /** The terms of the referral programme. A customer accepts them to share their own referral code. */
  invitation: { screens: [ROUTES.MGMTermsAndConditions] },
  /** Screens that give access to an account, where they open outside the account area. */
  access: {
    screens: [
      ROUTES.SecuritySetting,
      ROUTES.BiometricLogin,
      ROUTES.PasskeyBinding,
      ROUTES.PasskeyBindingPersonalInfo,
      ROUTES.DeviceBindingUnbind,
      ROUTES.OTPVerification,
    ],
    otpUsages: ['DEVICE_UNBINDING', 'PASSKEY_REGISTRATION'],
  },
} satisfies Record<string, Flow>

const ALL_FLOWS: readonly Flow[] = Object.values(FLOWS)

/**
 * Returns the ids of the flows' forms, and of those that hold the answers of a resumed application until it continues.
 */
const formsOf = (flows: readonly Flow[]) =>
  flows.flatMap(({ forms = [] }) => forms.flatMap(form => [form, RESUME_TEMP_PREFIX + form]))

/**
 * Clears all forms, also those that belong to no flow. Only two kinds of flows keep their forms: flows whose slices of
 * the store are all keys of `kept`, and flows without slices.
 */
export function clearFormsExcept(kept: { readonly [Slice in keyof RootState]?: unknown }) {
  const keptFlows = ALL_FLOWS.filter(({ slices = {} }) => Object.keys(slices).every(name => name in kept))
  formStore.dispatch({ type: RESET_FORM, payload: { except: formsOf(keptFlows) } })
}

/** Clears the forms of the account area. These are all forms that belong to no flow in `FLOWS`. */
export const clearAccountForms = () => formStore.dispatch({ type: RESET_FORM, payload: { except: formsOf(ALL_FLOWS) } })

/**
 * Returns the flow that an open screen belongs to. `routeKey` is the key of the screen's route, which may lie in a
 * nested stack. Returns undefined if the screen has closed, or if it belongs to no flow, such as home and most of the
 * account area. Also for `GenericOtp`, which several flows share.
 */
export function getFlowOfRoute(routeKey: string): Flow | undefined {
  const path = navigationRef.isReady() ? pathTo(routeKey, navigationRef.getRootState()) : []
  return ALL_FLOWS.find(({ screens }) => screens.some(name => path.includes(name)))
}

type Level = { routes: readonly { key?: string; name: string; state?: Level }[] }

/** Returns the names of the routes that the screen lies in, from the outermost one, and its own as the last. */
function pathTo(routeKey: string, level?: Level): string[] {
  for (const { key, name, state } of level?.routes ?? []) {
    if (key === routeKey) return [name]
    const path = pathTo(routeKey, state)
    if (path.length) return [name, ...path]
  }
  return []
}

/** Returns the identity card number of the logged-in customer, or null for a visitor. */
export const getLoggedInCustomerId = ({ zolva }: Pick<RootState, 'zolva'>) =>
  zolva.isLogin ? zolva.userInfo?.customerId || zolva.customerId : null

/**
 * The open flows. The value is whether a customer was logged in when the flow started. An application records its
 * customer itself.
 */
const openFlows = new Map<Flow, boolean>()

const isOf = (customerId: string | null, flow: Flow) =>
  customerId !== null &&
  (flow === FLOWS.application ? store.getState().customer.accountHolder === customerId : openFlows.get(flow))

/**
 * Returns whether a flow is open that the logged-in customer hasn't started. Without a login, any open flow counts. The
 * session timer must run for such a flow, so that the next user of the phone doesn't see it.
 */
export function isVisitorFlowOpen() {
  const customerId = getLoggedInCustomerId(store.getState())
  return [...openFlows.keys()].some(flow => !isOf(customerId, flow))
}

const isScreenOf = ({ screens, otpUsages = [] }: Flow, { name, params }: Page) =>
  name === ROUTES.GenericOtp
    ? otpUsages.includes((params as RouteParams['GenericOtp'] | undefined)?.usage ?? '')
    : (screens as readonly string[]).includes(name)

/**
 * Records which flows are open, and clears the data of a flow when its last screen has closed. The data of an
 * application stays, so that the applicant can continue it.
 * Call it whenever the `swa` stack changes, with the state of that stack.
 */
export function trackOpenFlows({ routes }: { routes: readonly Page[] }) {
  for (const flow of ALL_FLOWS) {
    const isOpen = routes.some(page => isScreenOf(flow, page))
    if (isOpen && !openFlows.has(flow)) openFlows.set(flow, getLoggedInCustomerId(store.getState()) !== null)
    if (!isOpen && openFlows.delete(flow) && !flow.outlivesScreens) clearFlow(flow)
  }
}

/**
 * Ends the flows that were started while a customer was logged in: closes their screens and clears their data. An
 * application ends only if it belongs to `customerId`. Flows that were started without a login stay open.
 * Does nothing if `customerId` is null, because then nobody was logged in.
 */
export function endFlowsOfCustomer(customerId: string | null) {
  endFlows(ALL_FLOWS.filter(flow => isOf(customerId, flow)))
}

/**
 * Closes old screens where new ones will open, because another person may have left them open. Call it before the
 * routes `routeNames` open:
 * - In the account area, closes the screens that a visitor has left open.
 * - In a flow, ends the flow, which also clears its data. Never ends an application: `beginApplication` does that.
 *
 * Does nothing if the area or the flow is in front.
 */
export function closeAbandonedScreens(routeNames: readonly string[]) {
  const area = routeNames.find(name => ACCOUNT_AREA_ROUTES.includes(name))
  if (area) return closeVisitorsAccountScreens(area)
  const flow = ALL_FLOWS.find(({ screens }) => screens.some(name => routeNames.includes(name)))
  if (!flow || flow === FLOWS.application || !openFlows.has(flow)) return
  if (!getFocusedRoutes().some(page => isScreenOf(flow, page))) endFlows([flow])
}

/** The routes of the account area. It is mounted twice: in the drawer and in the `swa` stack. */
export const ACCOUNT_AREA_ROUTES: readonly string[] = ['zolva', ROUTES.Zolva]

/**
 * Closes the screens that a visitor has left open in the account area, unless they are in front. They may show an
 * identity card number, typed to register or to reset a password. A customer's screens close with the logout.
 */
function closeVisitorsAccountScreens(area: string) {
  if (getLoggedInCustomerId(store.getState()) !== null || getFocusedRoutes().some(({ name }) => name === area)) return
  resetNestedStack(area, ROUTES.ZolvaLanding)
}

function endFlows(ended: readonly Flow[]) {
  if (!ended.length) return
  const others = ALL_FLOWS.filter(flow => !ended.includes(flow))
  const isScreenOfAny = (flows: readonly Flow[]) => (page: Page) => flows.some(flow => isScreenOf(flow, page))
  removeScreens(isScreenOfAny(ended), isScreenOfAny(others))
  for (const flow of ended) {
    openFlows.delete(flow)
    clearFlow(flow)
  }
}

/**
 * Closes the screens of the application, except the one with the name `kept`. Doesn't clear the application's data.
 * Without this call, `navigate` would go back to an old screen, with the previous applicant's entries.
 */
export function closeApplicationScreens(kept?: string) {
  const isOld = (page: Page) => page.name !== kept && isScreenOf(FLOWS.application, page)
  removeScreens(isOld, page => !isOld(page))
}

/**
 * Closes the screens of `FLOWS.access`, such as the one for the biometric login. Those inside the account area stay
 * open. Call it after a login, or once the one-time password was accepted.
 */
export function closeAccessScreens() {
  if (openFlows.has(FLOWS.access)) endFlows([FLOWS.access])
}

/**
 * Closes the screens of `FLOWS.access` after a login. If the unfinished application belongs to another customer, also
 * ends all flows of that customer, and records `customerId` as the next applicant.
 */
export function endFlowsAtLogin(customerId: string) {
  closeAccessScreens()
  const { accountHolder } = store.getState().customer
  if (accountHolder === null || accountHolder === customerId) return
  endFlowsOfCustomer(accountHolder)
  store.dispatch(setAccountHolder(customerId))
}

function clearFlow(flow: Flow) {
  if (flow === FLOWS.application) {
    // Also cancels the sagas that wait for an answer about the applicant.
    store.dispatch(resetIdvState())
    formStore.dispatch({ type: DROP_RESUME_FORMS, payload: { prefix: RESUME_TEMP_PREFIX } })
  }
  resetForms(flow.forms ?? [])
  const all = Object.keys(store.getState()).map(name => [name, true] as const)
  store.dispatch(resetStoreExcept({ ...Object.fromEntries(all), ...flow.slices } as KeptState))
}
