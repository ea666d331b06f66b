import { call, type SagaGenerator } from 'typed-redux-saga'
import { showAlert } from './alerts'
import { ask, type AskOptions } from './ask'
import type { Answer } from './gateway/answers'
import { networkChecking } from './gateway/httpService'
import { expectCommittingPress } from './lastPress'
import { goBack, navigate } from './navigation'
import { wishAnew } from './newest'
import { underOverlay } from './overlay'
import { ROUTES } from './tables/routes'
import type { TextKey } from '@/i18n/translator'

/**
 * Opens a page that tells how things stand. Where none does by itself, `find` asks the lender and gives what shows it. While
 * nobody knows, the customer can look again, or leave it for now.
 */
export type Look = (() => void) | { find: () => Promise<(() => void) | undefined> }

export type CommitOptions = AskOptions &
  (
    | {
        /** Loads the truth and leads there, after an answer that got lost. */
        look: Look
        /** What is said before, where there is more to say than that it may be done. */
        unsure?: TextKey
      }
    | {
        /** Says in its own words that it may be done, where the app can't show how things stand. */
        tellUnsure: () => void
      }
  )

/**
 * Asks the lender for what moves money, signs a loan or sends a form. It has three ends: done, refused, and no answer.
 * After the last one it may be done, so nobody is invited to press again: the customer reads so and looks how things stand.
 * Its call is one of `commits`, or the client would say something else.
 */
export function* commit<Data>(
  send: () => Promise<Answer<Data>> | SagaGenerator<Answer<Data>>,
  options: CommitOptions,
): SagaGenerator<Answer<Data>> {
  expectCommittingPress()
  const answer = yield* ask(function* (): SagaGenerator<Answer<Data>> {
    // What never leaves the phone is not done for sure.
    if (!(yield* call(networkChecking))) return { outcome: 'refused', isTold: true }
    return yield* call(send as () => Promise<Answer<Data>>)
  }, options)
  if (answer.outcome !== 'lost') return answer
  if ('look' in options) tellToLook(options.look, options.unsure)
  else options.tellUnsure()
  return { ...answer, isTold: true }
}

/** Nothing has come in, so it can be sent again. */
export const tellNotReceived = () => showAlert({ message: 'common:UNSURE.NOT_RECEIVED' })

async function lookUp(look: Exclude<Look, () => void>, message: TextKey) {
  goBack()
  const show = await underOverlay(look.find)
  if (show) show()
  else tellToLook(look, message)
}

const tellToLook = (look: Look, message: TextKey = 'common:UNSURE.MSG') =>
  showAlert(
    {
      header: 'common:UNSURE.TITLE',
      message,
      primaryBtnTitle: 'common:UNSURE.LOOK',
      ...(typeof look === 'object' && { secondaryBtnTitle: 'swa:back_to_home' }),
    },
    {
      showCloseIcon: false,
      secondaryBtnOnClick() {
        // It may lie over the account, which home leaves open.
        goBack()
        navigate(ROUTES.HomeScreen)
      },
      // A look can sign once more what the lender has already.
      primaryBtnCommits: true,
      primaryBtnOnClick() {
        // A message that was tapped meanwhile would take away what they want to see.
        wishAnew()
        if (typeof look === 'object') void lookUp(look, message)
        else look()
      },
    },
  )
