/*
 * Carries two changes to the gateway, the email address and the way statements are announced, and
 * shows the outcome. Both handlers run alike: `ask` sends the request, a reply that isn't good
 * leads to the failure action, and a good one stores the payload that was sent, not data from the
 * reply.
 */
import { put } from 'typed-redux-saga'
import { AccountService } from '@/account/session/accountService'
import {
  setZolvaUpdateEmailFailure,
  setZolvaUpdateEmailSuccess,
  setZolvaUpdateStatementOptionFailure,
  setZolvaUpdateStatementOptionSuccess,
  zolvaUpdateEmail,
  zolvaUpdateStatementOption,
} from '@/account/zolvaSlice'
import { goBack, navigate } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { onEvery } from '@/core/workflow'
import { i18n } from '@/i18n/translator'
import { toast } from '@/ui/feedback/toast'
import { ask, isGood, tellRefusal } from './ask'

declare module '@/core/navigation' {
  interface RouteParams {
    /** How statements are announced from now on. */
    NotifyingMonthly: { option: string }
  }
}

/** What customers change about themselves. */
export function* changeSaga() {
  yield* onEvery(zolvaUpdateEmail, zolvaUpdateEmailAction)
  yield* onEvery(zolvaUpdateStatementOption, zolvaUpdateStatementOptionAction)
}

function* zolvaUpdateEmailAction({ payload }: ReturnType<typeof zolvaUpdateEmail>) {
  const reply = yield* ask(token => AccountService.zolvaUpdateEmail(payload, token))
  if (!isGood(reply)) {
    yield* put(setZolvaUpdateEmailFailure())
    // Shows nothing if there was no reply at all, because the client has then already told the
    // customer.
    tellRefusal(reply)
    return
  }
  // Comes after the check, so that a failed change leaves the customer on the current screen.
  goBack()
  yield* put(setZolvaUpdateEmailSuccess({ data: payload }))
  toast.show(i18n.t('zolva:email_has_been_updated'))
}

/** The result shows once the gateway has agreed, and not before. */
function* zolvaUpdateStatementOptionAction({ payload }: ReturnType<typeof zolvaUpdateStatementOption>) {
  const reply = yield* ask(token => AccountService.zolvaUpdateStatementOption(payload, token))
  if (!isGood(reply)) {
    yield* put(setZolvaUpdateStatementOptionFailure())
    tellRefusal(reply)
    return
  }
  yield* put(setZolvaUpdateStatementOptionSuccess({ data: payload }))
  navigate(ROUTES.NotifyingMonthly, { option: payload.option })
}
