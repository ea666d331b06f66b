import { setHomePage, setIsRouteFromDeepLink } from '@/core/appSlice'
import { updateResumeDeepLinkHashValue, updateResumeFlowType } from '@/application/resume/resumeApplicationSlice'
import { zolvaDueRegex } from '@/core/helpers/links'
import { navigate, type Destination } from '@/core/navigation'
import { withOverlay } from '@/core/overlay'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { WEB_PATHS } from '@/core/tables/webPaths'
import { settings } from '@/platform/settings'
import {
  ApprovalLoanPath,
  fillLinkPath,
  LoanConfirmationPath,
  LoanOfferPath,
  ResumeApplicationPath,
  WebViewPath,
} from './linkPaths'
import {
  toLoanOffer,
  processAccountDeepLink,
  processDocumentSubmissionDeepLink,
  processIAMSmartDeepLink,
  toReferralWithoutScreen,
  processLoanOfferDeepLink,
  processMgmDeepLink,
  processNotificationDeepLink,
  processRetakeIdvDeepLink,
  processSwaDeepLink,
} from './linkSteps'

type Target = string | Destination | undefined

/**
 * `open` returns the target of a link that matches the pattern, or undefined if it opens nothing. It gets the groups of
 * the pattern as arguments.
 */
type LinkRule = [pattern: RegExp, open: (...groups: string[]) => Target | Promise<Target>]

const matching = (path: string, rest = '') => new RegExp(path + rest)
/** Matches the path only if something precedes it. */
const matchingBelow = (path: string, rest: string) => matching(`^.+${path}`, rest)

const OWN_REFERRAL = matching(WEB_PATHS.ownReferral)
const REFERRAL = matching(`/${WEB_PATHS.referral}`, '([^&?]+)')
const codeIn = (path: string) => path.split('/').at(-1) ?? ''

/** The first rule that matches a link counts. */
const DEEP_LINK_RULES: LinkRule[] = [
  // Submitted applications
  [matchingBelow(WEB_PATHS.retakeIdv, '([a-zA-Z0-9,]{0,22})/([a-zA-Z0-9,-]+)'), processRetakeIdvDeepLink],
  [matchingBelow(WEB_PATHS.documents, '([a-zA-Z0-9,-]+)'), processDocumentSubmissionDeepLink],

  // Referral codes of friends, and the customer's own one
  [OWN_REFERRAL, () => processMgmDeepLink({ isOwnCode: true })],
  [REFERRAL, path => processMgmDeepLink({ code: codeIn(path) })],

  // Loan offers and loans
  [matchingBelow(WEB_PATHS.loanOffer, '([a-zA-Z0-9,]{0,22})/([a-zA-Z0-9,-]+)'), processLoanOfferDeepLink],
  [matching(LoanOfferPath), toLoanOffer],
  [
    matchingBelow(WEB_PATHS.loansConfirmation, '(\\d{0,11})'),
    accountNo => fillLinkPath(LoanConfirmationPath, accountNo),
  ],
  [
    matchingBelow(WEB_PATHS.onlineConfirmation, '(\\d{1,11})'),
    accountNo => fillLinkPath(LoanConfirmationPath, accountNo),
  ],
  [
    matchingBelow(WEB_PATHS.prioritisedApproval, '(\\d{1,11})'),
    referenceNumber => fillLinkPath(ApprovalLoanPath, referenceNumber),
  ],
  [
    matchingBelow(WEB_PATHS.preApproval, '(\\d{1,11})'),
    referenceNumber => fillLinkPath(ApprovalLoanPath, referenceNumber),
  ],

  // New applications
  [matching(WEB_PATHS.application), processSwaDeepLink],
  [matching(WEB_PATHS.tutorial), processSwaDeepLink],
  [/^tallyra:\/\/swa\/(TnC|tutorial)\b/, processSwaDeepLink],
  [matching(WEB_PATHS.welcomeOffer), () => fillLinkPath(WebViewPath, 'campaign')],

  // The account area
  [zolvaDueRegex, processAccountDeepLink],
  [matching(WEB_PATHS.detail, '/?(\\d{0,11})'), inAccountArea(processAccountDeepLink)],
  [matching(WEB_PATHS.notification, '/?([a-zA-Z0-9-]+)'), inAccountArea(processNotificationDeepLink)],

  // The return from iAM Smart
  [matching(WEB_PATHS.iamSmart, '\\?(.+)'), processIAMSmartDeepLink],

  // Unfinished applications
  [matching(WEB_PATHS.resume, '([a-f0-9]+)$'), resumeApplication],
  [matching(ResumeApplicationPath), () => resumeApplication()],
]

/** Returns a rule that also makes the account area the user's home: "back to home" then leads to its home screen. */
function inAccountArea(open: (value: string) => Destination): LinkRule[1] {
  return (value = '') => addStep(open(value), () => store.dispatch(setHomePage(ROUTES.ZolvaHome)))
}

function resumeApplication(hash = ''): Destination {
  return {
    path: ResumeApplicationPath,
    after() {
      store.dispatch(updateResumeDeepLinkHashValue(hash))
      store.dispatch(updateResumeFlowType('PUSH_RESUME_FLOW'))
    },
  }
}

/**
 * Adds a step that runs when the destination opens. A link must not change anything before that, because a newer link
 * may replace it.
 */
const addStep = ({ path, after }: Destination, step: () => void): Destination => ({
  path,
  after() {
    step()
    after?.()
  },
})

async function findTarget(link: string): Promise<Target> {
  for (const [pattern, open] of DEEP_LINK_RULES) {
    const match = pattern.exec(link)
    const target = match && open(...match.slice(1))
    // Covers the app while the lender is asked, so that the user doesn't start something else.
    if (match) return target instanceof Promise ? withOverlay(() => target) : (target ?? undefined)
  }
  if (link.startsWith(`${settings.websiteHost}/`)) return toWebPage(link)
  return isInternalStep(link) ? undefined : link
}

/**
 * Returns whether a link leads to a step that only the application itself and the return from iAM Smart may open.
 * Decodes the path first, because any of its letters may be encoded.
 */
function isInternalStep(link: string) {
  const path = link.replace(/%([\da-f]{2})/gi, (_, code: string) => String.fromCharCode(parseInt(code, 16)))
  return [ROUTES.HkidSelection, ROUTES.HKIDInfo].some(step => path.includes(step))
}

/**
 * Opens a page of the lender's web site in the app. Phones also hand over the links to pages for which the app has no
 * screen.
 */
const toWebPage = (url: string): Destination => ({ after: () => navigate(ROUTES.WebView, { url }) })

/**
 * Returns where a link leads, or undefined if the link opens nothing. May ask the lender, behind the loading overlay.
 * For an unknown link, returns the link itself as the path, though there may be no screen for it. For short links, use
 * `consumeDeepLinkUrl`.
 */
export async function handleInitialLink(link: string): Promise<Destination | undefined> {
  const target = await findTarget(link)
  if (!target) return undefined
  const destination = typeof target === 'string' ? { path: target } : target
  return addStep(destination, () => store.dispatch(setIsRouteFromDeepLink(true)))
}

/**
 * Handles a link that was looked up so slowly that the user has started something else. Returns a destination that
 * opens no screen, and only stores the friend's referral code from the link. Returns undefined if the link has no such
 * code.
 */
export function getReferralOfLateLink(link: string): Destination | undefined {
  const path = OWN_REFERRAL.test(link) ? undefined : REFERRAL.exec(link)?.[1]
  return path ? toReferralWithoutScreen(codeIn(path)) : undefined
}
