import { setHomePage, setIsRouteFromDeepLink } from '@/app/appSlice'
import { updateResumeDeepLinkHashValue, updateResumeFlowType } from '@/application/resume/resumeApplicationSlice'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import {
  ApprovalLoanPath,
  fillLink,
  LoanConfirmationPath,
  ResumeApplicationPath,
  SwaTutorialPath,
  WebViewPath,
} from './linkPaths'
import {
  processAccountDeepLink,
  processDocumentSubmissionDeepLink,
  processIAMSmartDeepLink,
  processLoanOfferDeepLink,
  processMgmDeepLink,
  processNotificationDeepLink,
  processRetakeIdvDeepLink,
  processSwaDeepLink,
} from './linkSteps'

type Path = string | undefined

/** A link that holds the pattern opens the path, or nothing. The groups of the pattern come as arguments. */
type LinkRule = [pattern: RegExp, open: (...groups: string[]) => Path | Promise<Path>]

/** The link of a payment reminder. Messages of the inbox carry it too. */
export const zolvaDueRegex = /zolva\/due\/?(\d{0,11})/

/** The first rule that fits holds. */
export const DEEP_LINK_RULES: LinkRule[] = [
  // An application that was sent
  [/^.+retake-idv\/([a-zA-Z0-9,]{0,22})\/([a-zA-Z0-9,-]+)/, processRetakeIdvDeepLink],
  [/^.+document\/submit\/([a-zA-Z0-9,-]+)/, processDocumentSubmissionDeepLink],

  // A friend's referral, and one's own
  [/mgm\/view-code/, () => processMgmDeepLink({ isOwnCode: true })],
  [/\/mgm\/([^&?]+)/, path => processMgmDeepLink({ code: path.split('/').at(-1) })],

  // Offers and loans
  [/^.+loan-offer\/([a-zA-Z0-9,]{0,22})\/([a-zA-Z0-9,-]+)/, processLoanOfferDeepLink],
  [/^.+loans-confirmation\/(\d{0,11})/, loanAccountNo => fillLink(LoanConfirmationPath, loanAccountNo)],
  [/^.+online-confirmation\/(\d{1,11})/, loanAccountNo => fillLink(LoanConfirmationPath, loanAccountNo)],
  [/^.+prioritised-approval\/(\d{1,11})/, referenceNumber => fillLink(ApprovalLoanPath, referenceNumber)],
  [/^.+pre-approval-loans\/(\d{1,11})/, referenceNumber => fillLink(ApprovalLoanPath, referenceNumber)],

  // A new application
  [/swiftapply1/, processSwaDeepLink],
  [/swift-apply/, () => SwaTutorialPath],
  [/loans\/welcome-offer/, () => fillLink(WebViewPath, 'campaign')],

  // The account
  [zolvaDueRegex, processAccountDeepLink],
  [/zolva\/detail\/?(\d{0,11})/, inAccountArea(processAccountDeepLink)],
  [/notification\/?([a-zA-Z0-9-]+)/, inAccountArea(processNotificationDeepLink)],

  // The way back from iAM Smart
  [/iamsmart\?(.+)/, processIAMSmartDeepLink],

  // An unfinished application
  [/ResumeApplication\/hash=([a-f0-9]+)$/, resumeApplication],
]

/** "Back to home" then leads to the home of the account. */
function inAccountArea(open: (value: string) => Path): LinkRule[1] {
  return (value = '') => {
    store.dispatch(setHomePage(ROUTES.ZolvaHome))
    return open(value)
  }
}

function resumeApplication(hash: string) {
  store.dispatch(updateResumeDeepLinkHashValue(hash))
  store.dispatch(updateResumeFlowType('PUSH_RESUME_FLOW'))
  return ResumeApplicationPath
}

/** Prepares what the link is about, and gives the path to open. A link without a rule is its own path. */
export async function handleInitialLink(link: string): Promise<Path> {
  store.dispatch(setIsRouteFromDeepLink(true))
  for (const [pattern, open] of DEEP_LINK_RULES) {
    const match = pattern.exec(link)
    if (match) return open(...match.slice(1))
  }
  return link
}
