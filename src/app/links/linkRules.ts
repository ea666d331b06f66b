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
  fillLink,
  LoanConfirmationPath,
  LoanOfferPath,
  ResumeApplicationPath,
  WebViewPath,
} from './linkPaths'
import {
  findOffer,
  processAccountDeepLink,
  processDocumentSubmissionDeepLink,
  processIAMSmartDeepLink,
  processLateReferral,
  processLoanOfferDeepLink,
  processMgmDeepLink,
  processNotificationDeepLink,
  processRetakeIdvDeepLink,
  processSwaDeepLink,
} from './linkSteps'

type Target = string | Destination | undefined

/** A link that holds the pattern opens the path, or nothing. The groups of the pattern come as arguments. */
type LinkRule = [pattern: RegExp, open: (...groups: string[]) => Target | Promise<Target>]

const at = (path: string, rest = '') => new RegExp(path + rest)
/** The path with something before it that says where it lies. */
const below = (path: string, rest: string) => at(`^.+${path}`, rest)

const OWN_REFERRAL = at(WEB_PATHS.ownReferral)
const REFERRAL = at(`/${WEB_PATHS.referral}`, '([^&?]+)')
const codeIn = (path: string) => path.split('/').at(-1) ?? ''

/** The first rule that fits holds. */
const DEEP_LINK_RULES: LinkRule[] = [
  // An application that was sent
  [below(WEB_PATHS.retakeIdv, '([a-zA-Z0-9,]{0,22})/([a-zA-Z0-9,-]+)'), processRetakeIdvDeepLink],
  [below(WEB_PATHS.documents, '([a-zA-Z0-9,-]+)'), processDocumentSubmissionDeepLink],

  // A friend's referral, and one's own
  [OWN_REFERRAL, () => processMgmDeepLink({ isOwnCode: true })],
  [REFERRAL, path => processMgmDeepLink({ code: codeIn(path) })],

  // Offers and loans
  [below(WEB_PATHS.loanOffer, '([a-zA-Z0-9,]{0,22})/([a-zA-Z0-9,-]+)'), processLoanOfferDeepLink],
  [at(LoanOfferPath), findOffer],
  [below(WEB_PATHS.loansConfirmation, '(\\d{0,11})'), accountNo => fillLink(LoanConfirmationPath, accountNo)],
  [below(WEB_PATHS.onlineConfirmation, '(\\d{1,11})'), accountNo => fillLink(LoanConfirmationPath, accountNo)],
  [below(WEB_PATHS.prioritisedApproval, '(\\d{1,11})'), referenceNumber => fillLink(ApprovalLoanPath, referenceNumber)],
  [below(WEB_PATHS.preApproval, '(\\d{1,11})'), referenceNumber => fillLink(ApprovalLoanPath, referenceNumber)],

  // A new application
  [at(WEB_PATHS.application), processSwaDeepLink],
  [at(WEB_PATHS.tutorial), processSwaDeepLink],
  [/^tallyra:\/\/swa\/(TnC|tutorial)\b/, processSwaDeepLink],
  [at(WEB_PATHS.welcomeOffer), () => fillLink(WebViewPath, 'campaign')],

  // The account
  [zolvaDueRegex, processAccountDeepLink],
  [at(WEB_PATHS.detail, '/?(\\d{0,11})'), inAccountArea(processAccountDeepLink)],
  [at(WEB_PATHS.notification, '/?([a-zA-Z0-9-]+)'), inAccountArea(processNotificationDeepLink)],

  // The way back from iAM Smart
  [at(WEB_PATHS.iamSmart, '\\?(.+)'), processIAMSmartDeepLink],

  // An unfinished application
  [at(WEB_PATHS.resume, '([a-f0-9]+)$'), resumeApplication],
  [at(ResumeApplicationPath), () => resumeApplication()],
]

/** "Back to home" then leads to the home of the account. */
function inAccountArea(open: (value: string) => Destination): LinkRule[1] {
  return (value = '') => withMore(open(value), () => store.dispatch(setHomePage(ROUTES.ZolvaHome)))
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

/** What a link changes waits until it leads somewhere: another may overtake it. */
const withMore = ({ path, after }: Destination, more: () => void): Destination => ({
  path,
  after() {
    more()
    after?.()
  },
})

async function findTarget(link: string): Promise<Target> {
  for (const [pattern, open] of DEEP_LINK_RULES) {
    const match = pattern.exec(link)
    const target = match && open(...match.slice(1))
    // Who asks the lender takes a while, and nobody should begin something else meanwhile.
    if (match) return target instanceof Promise ? withOverlay(() => target) : (target ?? undefined)
  }
  if (link.startsWith(`${settings.websiteHost}/`)) return pageOfSite(link)
  return isOwnStep(link) ? undefined : link
}

/** Only the application itself and the way back from iAM Smart lead to these. A path may spell any letter as a code. */
function isOwnStep(link: string) {
  const path = link.replace(/%([\da-f]{2})/gi, (_, code: string) => String.fromCharCode(parseInt(code, 16)))
  return [ROUTES.HkidSelection, ROUTES.HKIDInfo].some(step => path.includes(step))
}

/** The phone hands over pages that the app has no screen for. */
const pageOfSite = (url: string): Destination => ({ after: () => navigate(ROUTES.WebView, { url }) })

/** Prepares what the link is about, and says where it leads. A link without a rule is its own path. */
export async function handleInitialLink(link: string): Promise<Destination | undefined> {
  const target = await findTarget(link)
  if (!target) return undefined
  const destination = typeof target === 'string' ? { path: target } : target
  return withMore(destination, () => store.dispatch(setIsRouteFromDeepLink(true)))
}

/** For whoever has begun something else since: they are not led away. Only a friend's code goes with what they do. */
export function handleLateLink(link: string): Destination | undefined {
  const path = OWN_REFERRAL.test(link) ? undefined : REFERRAL.exec(link)?.[1]
  return path ? processLateReferral(codeIn(path)) : undefined
}
