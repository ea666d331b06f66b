import { call, type SagaGenerator } from 'typed-redux-saga'
import { showAlert } from './alerts'
import { callGateway, type GatewayCallOptions } from './callGateway'
import type { Answer } from './gateway/answers'
import { networkChecking } from './gateway/httpService'
import { expectCommittingPress } from './lastPress'
import { goBack, navigate } from './navigation'
import { cancelPendingLinks } from './latestLink'
import { withOverlay } from './overlay'
import { ROUTES } from './tables/routes'
import type { TextKey } from '@/i18n/translator'

/**
 * Helps the customer to find out whether a request without an answer was carried out. This is either a function or an
 * object with `find`. The function must close the alert, and does the rest itself, such as opening the account. `find`
 * requests the state from the lender, and resolves to a function that shows it. If it resolves to undefined, the alert
 * opens again, and the customer can retry `find` or go home.
 */
export type OutcomeCheck = (() => void) | { find: () => Promise<(() => void) | undefined> }

export type CommitOptions = GatewayCallOptions &
  (
    | {
        /** Runs when the customer presses the primary button of the alert about the lost answer. */
        checkOutcome: OutcomeCheck
        /** Replaces the alert's message, which asks the customer to check before they send the request again. */
        alertMessage?: TextKey
      }
    | {
        /** Called in place of the alert. Use it if the app can't find out whether the request was carried out. */
        showUnsure: () => void
      }
  )

/**
 * Sends a request that moves money, signs a loan or submits a form, and returns its answer.
 * - If the answer is `lost`, the request may have been carried out, and a retry could repeat it. Then shows an alert
 *   whose button runs `checkOutcome`. If `checkOutcome` is a function, it must close the alert itself. Without
 *   `checkOutcome`, calls `showUnsure` instead.
 * - If the phone is offline, shows an alert, sends nothing and returns `refused`.
 *
 * Pass `commits: true` to the HTTP call. Otherwise the HTTP client shows its own alert as well. Also set the prop
 * `commits` on the button that leads here.
 */
export function* commit<Data>(
  send: () => Promise<Answer<Data>> | SagaGenerator<Answer<Data>>,
  options: CommitOptions,
): SagaGenerator<Answer<Data>> {
  expectCommittingPress()
  const answer = yield* callGateway(function* (): SagaGenerator<Answer<Data>> {
    // Offline, the request never leaves the phone, so it is certain that nothing was done.
    if (!(yield* call(networkChecking))) return { outcome: 'refused', isShown: true }
    return yield* call(send as () => Promise<Answer<Data>>)
  }, options)
  if (answer.outcome !== 'lost') return answer
  if ('checkOutcome' in options) askToCheckOutcome(options.checkOutcome, options.alertMessage)
  else options.showUnsure()
  return { ...answer, isShown: true }
}

/** Shows an alert that the lender hasn't received the request yet, and that the customer can send it again. */
export const showNotReceived = () => showAlert({ message: 'common:UNSURE.NOT_RECEIVED' })

async function findOutcome(check: Exclude<OutcomeCheck, () => void>, message: TextKey) {
  goBack()
  const show = await withOverlay(check.find)
  if (show) show()
  else askToCheckOutcome(check, message)
}

const askToCheckOutcome = (check: OutcomeCheck, message: TextKey = 'common:UNSURE.MSG') =>
  showAlert(
    {
      header: 'common:UNSURE.TITLE',
      message,
      primaryBtnTitle: 'common:UNSURE.LOOK',
      ...(typeof check === 'object' && { secondaryBtnTitle: 'swa:back_to_home' }),
    },
    {
      showCloseIcon: false,
      secondaryBtnOnClick() {
        // Closes the alert first: it may lie over the account area, which stays open when home opens.
        goBack()
        navigate(ROUTES.HomeScreen)
      },
      // `checkOutcome` may send a signature again, so this button takes no press until the text can have been read.
      primaryBtnCommits: true,
      primaryBtnOnClick() {
        // Cancels a link that is still loading: it would navigate away from the result.
        cancelPendingLinks()
        if (typeof check === 'object') void findOutcome(check, message)
        else check()
      },
    },
  )
