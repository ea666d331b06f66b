import { getActionFromState, getStateFromPath, type LinkingOptions, type ParamListBase } from '@react-navigation/native'
import { setDynamicLinkInitialized } from '@/core/appSlice'
import { closeAlertsBeforeLink } from '@/core/beforeLinks'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import { shouldGoBackTo, navigateWithDeepLink, type Destination } from '@/core/navigation'
import { store } from '@/core/store'
import { isVisitorOnly, canOpenFromOutside } from '@/core/tables/screens'
import { links, type IamSmartReturn } from '@/platform/links'
import { push } from '@/platform/push'
import { settings } from '@/platform/settings'
import {
  consumeDeepLinkUrl,
  findDestinationAfterDialogs,
  trackWaitingForLink,
  isStartScreenInFront,
} from './incomingLinks'
import { getLinkMessage } from './linkMessage'
import { handleInitialLink, getReferralOfLateLink } from './linkRules'
import { findLatestLink } from '@/core/latestLink'
import { openPushMessage } from './pushRoutes'
import { waitForFirstScreen } from './waitForFirstScreen'

type Open = (destination: Destination) => void

/*
 * Maps paths to screens. A link can come from any sender. So the parameters that become part of a request's path, or
 * name a screen, are checked here.
 */

const swa = {
  path: 'swa',
  screens: {
    HomeScreen: { path: 'HomeScreen/:popupMessage?', parse: { popupMessage: getLinkMessage } },
    TutorialScreen: 'tutorial',
    TnC: 'TnC',
    WebView: 'webview/:page',
    LoanOffer: {
      path: 'LoanOffer',
      screens: {
        ReceiveLoanOffer: 'ReceiveLoanOffer',
        LoginLoanOffer: 'LoginLoanOffer',
        STLLoanConfirmation: 'STLLoanConfirmation/:loanAccountNo(\\d+)',
      },
    },
    LoanConfirmation: {
      path: 'LoanConfirmation',
      screens: { SearchOldLoanRecord: 'SearchOldLoanRecord/:loanAccountNo(\\d+)?' },
    },
    SubmissionLandingPage: 'document/submit/:submissionNo([\\w,-]+)',
    ApprovalLoan: 'ApprovalLoan/:referenceNumber(\\d+)',
    MGMProgram: 'MGMProgram',
    NotificationView: 'NotificationView/:id([\\w-]+)',
    HkidSelection: 'HkidSelection',
    HKIDInfo: 'HKIDInfo',
    VerifyInfoResumeApplication: 'VerifyInfoResumeApplication',
  },
}

const zolva = {
  path: 'zolva',
  screens: {
    ZolvaLogin: {
      path: 'login/:routeAfterLogin/:loanAccountNo(\\d+)?',
      parse: {
        routeAfterLogin: (route: string) => (canOpenFromOutside(route) && !isVisitorOnly(route) ? route : undefined),
      },
    },
    ZolvaMGMProgram: 'ZolvaMGMProgram',
    RevolvingLoanDetails: 'detail/:loanAccountNo(\\d+)?',
    Notification: 'Notification',
    NotificationView: 'NotificationView/:id([\\w-]+)',
  },
}

/** Maps links to screens, for React Navigation. */
export const linking = {
  prefixes: ['tallyra://'],
  config: { initialRouteName: 'swa', screens: { swa, zolva } },
  /** Removes the query. It could set any parameter of the screen, even the handler of its close button. */
  getStateFromPath: (path, options) => getStateFromPath(path.replace(/[?#].*/s, ''), options),
  /**
   * Keeps the first screen of the stack below the new one. Goes back to a screen that is open already, if
   * `shouldGoBackTo` allows it.
   */
  getActionFromState(state, options) {
    const action = getActionFromState(state, options)
    let params: NestedParams | undefined = action?.type === 'NAVIGATE' ? action.payload.params : undefined
    if (params?.screen) params.initial = false
    for (; params?.screen; params = params.params) params.pop = shouldGoBackTo(params.screen)
    return action
  },
} satisfies LinkingOptions<ParamListBase>

/**
 * Handles links, tapped notifications and the return from iAM Smart while the app runs. Passes their destinations to
 * `open`. If a newer link arrives while one is still loading, only the newer one opens. Returns a function that removes
 * the listeners.
 */
export function listenForLinks(open: Open) {
  /** Waits for the first screen, because a link can arrive before there is one. */
  const begin = (steps: () => Promise<void>) => void waitForFirstScreen().then(steps).catch(captureErrorWithExtraData)
  const follow = (find: () => Promise<Destination | undefined>) =>
    begin(async () => {
      const destination = await findLatestLink(() => findDestinationAfterDialogs(find))
      if (destination) open(destination)
    })
  /**
   * Returns whether the user still waits for a link from the attribution service. The service may need long to look up
   * a link, or to report the one that led a new user to the app store. Such a link must not interrupt what the user has
   * started since.
   */
  let isStillWaiting = isStartScreenInFront
  const stops = [
    links.onAttributionLink(
      link =>
        begin(async () => {
          if (isStillWaiting()) follow(() => handleInitialLink(link))
          else getReferralOfLateLink(link)?.after?.()
        }),
      () =>
        begin(async () => {
          isStillWaiting = () => true
          // An expired session leads to another screen by itself.
          await closeAlertsBeforeLink()
          isStillWaiting = trackWaitingForLink()
        }),
    ),
    links.onLink(link => follow(() => consumeDeepLinkUrl(link))),
    links.onIamSmartReturn(event => {
      const link = toCallbackLink(event)
      if (link) follow(() => handleInitialLink(link))
    }),
    push.onNotificationTap(({ data = {} }) => begin(() => openPushMessage(data, open))),
  ]
  return () => stops.forEach(stop => stop())
}

type NestedParams = { screen?: string; initial?: boolean; pop?: boolean; params?: NestedParams }

function toCallbackLink({ businessID, state, code, error_code }: IamSmartReturn) {
  if (!businessID || !state || !(code || error_code)) return undefined
  const answer = error_code ? `error_code=${error_code}` : `code=${code}`
  return `${settings.iamSmartClientRedirectUri}?${answer}&state=${state}&businessID=${businessID}`
}

/**
 * Returns where the link leads that started the app. If a tapped notification has started the app, opens its target.
 * The start doesn't wait for this, because the link may need the gateway.
 */
async function getInitialURL() {
  store.dispatch(setDynamicLinkInitialized(true))
  await waitForFirstScreen()
  const link = await links.getInitialLink()
  // A start without a link must not cancel a link that has arrived in the meantime.
  const destination = link && (await findLatestLink(() => consumeDeepLinkUrl(link)))
  if (destination) return destination
  const message = await push.getInitialMessage()
  if (message?.data) await openPushMessage(message.data, navigateWithDeepLink)
  return undefined
}

/**
 * Returns `getInitialURL`, which resolves to the destination of the link that started the app. If a tapped notification
 * has started it, `getInitialURL` opens its target itself.
 */
export const useLinking = () => ({ getInitialURL })
