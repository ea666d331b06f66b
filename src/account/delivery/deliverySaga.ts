import { put } from 'typed-redux-saga'
import { lookAtAccount } from '@/account/accountHome'
import { commitAsCustomer } from '@/account/askAsCustomer'
import { showResult } from '@/account/changes/showResult'
import {
  setZolvaUpdateEmailFailure,
  setZolvaUpdateEmailSuccess,
  setZolvaUpdateStatementOptionFailure,
  setZolvaUpdateStatementOptionSuccess,
  zolvaUpdateEmail,
  zolvaUpdateStatementOption,
} from '@/account/zolvaSlice'
import { showFailure } from '@/core/callGateway'
import { closeScreen } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { onLeading } from '@/core/sagaWatchers'
import { i18n } from '@/i18n/translator'
import { toast } from '@/ui/feedback/toast'
import { DeliveryService } from './deliveryService'

/** Where the lender's mail goes, and how the customer hears of new statements. */
export function* deliverySaga() {
  yield* onLeading(zolvaUpdateEmail, zolvaUpdateEmailAction)
  yield* onLeading(zolvaUpdateStatementOption, zolvaUpdateStatementOptionAction)
}

/** The page that tells where mail goes and how statements come. */
const look = () => lookAtAccount({ page: ROUTES.ZolvaNotificationPreference })

function* zolvaUpdateEmailAction({ payload }: ReturnType<typeof zolvaUpdateEmail>) {
  const answer = yield* commitAsCustomer(token => DeliveryService.updateEmail(payload, token), { checkOutcome: look })
  if (answer.outcome !== 'good') {
    yield* put(setZolvaUpdateEmailFailure())
    return showFailure(answer)
  }
  closeScreen(payload.form)
  yield* put(setZolvaUpdateEmailSuccess({ data: payload }))
  toast.show(i18n.t('zolva:email_has_been_updated'))
}

function* zolvaUpdateStatementOptionAction({ payload }: ReturnType<typeof zolvaUpdateStatementOption>) {
  const answer = yield* commitAsCustomer(token => DeliveryService.updateOption(payload, token), { checkOutcome: look })
  if (answer.outcome !== 'good') {
    yield* put(setZolvaUpdateStatementOptionFailure())
    return showFailure(answer)
  }
  yield* put(setZolvaUpdateStatementOptionSuccess({ data: payload }))
  showResult(ROUTES.ZolvaNotificationPreference, ROUTES.NotifyingMonthly, { option: payload.option })
}
