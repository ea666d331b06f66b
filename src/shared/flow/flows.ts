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
import { DROP_RESUME_FORMS, emptyForms, formStore, RESET_FORM } from '@/forms/formStore'
import type { FormId } from '@/forms/formValues'

/** What goes with a flow of its slices: all but these fields. */
type Slices = { readonly [Slice in keyof RootState]?: readonly (keyof RootState[Slice])[] }

export type Flow = {
  screens: readonly RouteName[]
  /** What a code is asked for in it, on the page that all borrow. That takes the place of the form before it. */
  codes?: readonly OtpUsage[]
  forms?: readonly FormId[]
  slices?: Slices
  /** It can be gone on with after its screens have closed, until the next one begins. */
  outlivesScreens?: boolean
}

/**
 * All that is open and belongs to somebody. Whoever holds the phone next finds nothing of it: a flow is forgotten when its
 * reader has left it, whichever way, and one that an account holder has begun ends with their login.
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
      // Home offers to go on with what the phone remembers, for as long as the lender allows.
      resumeApplication: ['resumeApplStatus', 'resumeExpiryDays', 'isResumeAppEnabled'],
      crossSell: [],
      // What the applicant came with goes, and not what customers pass on.
      mgm: ['referralCode', 'referralCodeForStl', 'lastDbBranch'],
    },
  },
  /** Somebody says who they are, to go on with an application. Only then it shows whose that is. */
  resumption: { screens: [ROUTES.VerifyInfoResumeApplication], codes: ['SWA'] },
  offer: {
    screens: [ROUTES.LoanOffer],
    forms: [
      forms.LOGIN_LOAN_OFFER_FORM,
      forms.STL_APPLICATION_FORM,
      forms.CHANGE_LOAN_FORM,
      forms.DOCS_FORM,
      forms.STL_LOANCONFIRMATION_FORM,
    ],
    // Home goes on telling of the application that was sent from this phone, and a link may ask it to begin one.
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
  /** Whoever agrees passes their own code on. */
  invitation: { screens: [ROUTES.MGMTermsAndConditions] },
  /** The ways into an account, where they are opened outside of its area. */
  access: {
    screens: [
      ROUTES.SecuritySetting,
      ROUTES.BiometricLogin,
      ROUTES.PasskeyBinding,
      ROUTES.PasskeyBindingPersonalInfo,
      ROUTES.DeviceBindingUnbind,
      ROUTES.OTPVerification,
    ],
    codes: ['DEVICE_UNBINDING', 'PASSKEY_REGISTRATION'],
  },
} satisfies Record<string, Flow>

const ALL: readonly Flow[] = Object.values(FLOWS)

/** The forms of these flows, and what lies ready for them. */
const formsOf = (flows: readonly Flow[]) =>
  flows.flatMap(({ forms = [] }) => forms.flatMap(form => [form, RESUME_TEMP_PREFIX + form]))

/** A flow whose slices stay keeps its forms too. All others are emptied. */
export function emptyFormsExcept(stays: { readonly [Slice in keyof RootState]?: unknown }) {
  const staying = ALL.filter(({ slices = {} }) => Object.keys(slices).every(name => name in stays))
  formStore.dispatch({ type: RESET_FORM, payload: { except: formsOf(staying) } })
}

/** What was filled in for the account goes. Whatever flow is open beside it keeps its answers. */
export const emptyAccountForms = () => formStore.dispatch({ type: RESET_FORM, payload: { except: formsOf(ALL) } })

/** The flow that a page belongs to, also inside a stack of its own. The pages of the account are of none. */
export function flowOf(pageKey: string): Flow | undefined {
  const way = navigationRef.isReady() ? wayTo(pageKey, navigationRef.getRootState()) : []
  return ALL.find(({ screens }) => screens.some(name => way.includes(name)))
}

type Level = { routes: readonly { key?: string; name: string; state?: Level }[] }

/** The names of the routes from the outermost one down to a page. */
function wayTo(pageKey: string, level?: Level): string[] {
  for (const { key, name, state } of level?.routes ?? []) {
    if (key === pageKey) return [name]
    const way = wayTo(pageKey, state)
    if (way.length) return [name, ...way]
  }
  return []
}

/** The identity card of whoever is logged in. */
export const loggedInCustomer = ({ zolva }: Pick<RootState, 'zolva'>) =>
  zolva.isLogin ? zolva.userInfo?.customerId || zolva.customerId : null

/** Each flow that is open, and whether it was begun under a login. An application says by itself whose it is. */
const open = new Map<Flow, boolean>()

const isOf = (customerId: string | null, flow: Flow) =>
  customerId !== null &&
  (flow === FLOWS.application ? store.getState().customer.accountHolder === customerId : open.get(flow))

/** Somebody may still come back to it, until it expires. What an account holder has begun ends with their login. */
export function isVisitorsFlowOpen() {
  const customerId = loggedInCustomer(store.getState())
  return [...open.keys()].some(flow => !isOf(customerId, flow))
}

const isPageOf = ({ screens, codes = [] }: Flow, { name, params }: Page) =>
  name === ROUTES.GenericOtp
    ? codes.includes((params as RouteParams['GenericOtp'] | undefined)?.usage ?? '')
    : (screens as readonly string[]).includes(name)

/** Told of every change in the stack that holds the flows. */
export function followFlows({ routes }: { routes: readonly Page[] }) {
  for (const flow of ALL) {
    const isOpen = routes.some(page => isPageOf(flow, page))
    if (isOpen && !open.has(flow)) open.set(flow, loggedInCustomer(store.getState()) !== null)
    if (!isOpen && open.delete(flow) && !flow.outlivesScreens) forgetFlow(flow)
  }
}

/** Whatever an account holder has open ends with their login, and nobody comes back to it. What visitors have goes on. */
export function endFlowsOf(customerId: string | null) {
  endFlows(ALL.filter(flow => isOf(customerId, flow)))
}

/**
 * The menu, a link or a message leads into a flow that is open. Whoever is in it goes on. For everybody else it begins anew:
 * what lies there may be somebody else's. An application has doors of its own.
 */
export function makeWay(names: readonly string[]) {
  const area = names.find(name => ACCOUNT_AREAS.includes(name))
  if (area) return makeWayIntoAccount(area)
  const flow = ALL.find(({ screens }) => screens.some(name => names.includes(name)))
  if (!flow || flow === FLOWS.application || !open.has(flow)) return
  if (!getFocusedRoutes().some(page => isPageOf(flow, page))) endFlows([flow])
}

/** It stands in the drawer, and inside the other stack. */
export const ACCOUNT_AREAS: readonly string[] = ['zolva', ROUTES.Zolva]

/** Whoever has lost a password, or registers, says there who they are. The pages of a customer close with the login. */
function makeWayIntoAccount(area: string) {
  if (loggedInCustomer(store.getState()) !== null || getFocusedRoutes().some(({ name }) => name === area)) return
  resetNestedStack(area, ROUTES.ZolvaLanding)
}

function endFlows(ended: readonly Flow[]) {
  if (!ended.length) return
  const others = ALL.filter(flow => !ended.includes(flow))
  const isPageOfAny = (flows: readonly Flow[]) => (page: Page) => flows.some(flow => isPageOf(flow, page))
  removeScreens(isPageOfAny(ended), isPageOfAny(others))
  for (const flow of ended) {
    open.delete(flow)
    forgetFlow(flow)
  }
}

/** Only this page of an application stays. The others would be gone back to, and each remembers whose it was. */
export function closeOldSteps(kept?: string) {
  const isOld = (page: Page) => page.name !== kept && isPageOf(FLOWS.application, page)
  removeScreens(isOld, page => !isOld(page))
}

/** Nobody comes back to these pages: their code was good, or somebody has logged in. */
export function endAccess() {
  if (open.has(FLOWS.access)) endFlows([FLOWS.access])
}

/**
 * Somebody logs in. Whoever was about to get into another account has typed their identity card for it. An application may
 * wait for its account holder to log in: whoever does so in their place begins one of their own.
 */
export function leaveFlowsTo(customerId: string) {
  endAccess()
  const { accountHolder } = store.getState().customer
  if (accountHolder === null || accountHolder === customerId) return
  endFlowsOf(accountHolder)
  store.dispatch(setAccountHolder(customerId))
}

function forgetFlow(flow: Flow) {
  if (flow === FLOWS.application) {
    // Workflows that wait for an answer about the applicant end with it.
    store.dispatch(resetIdvState())
    formStore.dispatch({ type: DROP_RESUME_FORMS, payload: { prefix: RESUME_TEMP_PREFIX } })
  }
  emptyForms(flow.forms ?? [])
  const all = Object.keys(store.getState()).map(name => [name, true] as const)
  store.dispatch(resetStoreExcept({ ...Object.fromEntries(all), ...flow.slices } as KeptState))
}
