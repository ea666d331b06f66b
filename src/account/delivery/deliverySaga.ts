import { put } from 'typed-redux-saga'
import { resetToAccountHome } from '@/account/accountHome'
import { commitAsCustomer } from '@/account/customerRequests'
import { showFormResult } from '@/account/changes/showFormResult'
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

/** Handles the redux actions that save the customer's e-mail address, and how they are notified of new statements. */
export function* deliverySaga() {
  yield* onLeading(zolvaUpdateEmail, zolvaUpdateEmailAction)
  yield* onLeading(zolvaUpdateStatementOption, zolvaUpdateStatementOptionAction)
}

/** Opens the screen that shows the saved e-mail address and statement option. */
const openPreferences = () => resetToAccountHome({ screen: ROUTES.ZolvaNotificationPreference })

function* zolvaUpdateEmailAction({ payload }: ReturnType<typeof zolvaUpdateEmail>) {
  const answer = yield* commitAsCustomer(token => DeliveryService.updateEmail(payload, token), {
    checkOutcome: openPreferences,
  })
  if (answer.outcome !== 'good') {
    yield* put(setZolvaUpdateEmailFailure())
    return showFailure(answer)
  }
  closeScreen(payload.form)
  yield* put(setZolvaUpdateEmailSuccess({ data: payload }))
  toast.show(i18n.t('zolva:email_has_been_updated'))
}

function* zolvaUpdateStatementOptionAction({ payload }: ReturnType<typeof zolvaUpdateStatementOption>) {
  const answer = yield* commitAsCustomer(token => DeliveryService.updateOption(payload, token), {
    checkOutcome: openPreferences,
  })
  if (answer.outcome !== 'good') {
    yield* put(setZolvaUpdateStatementOptionFailure())
    return showFailure(answer)
  }
  yield* put(setZolvaUpdateStatementOptionSuccess({ data: payload }))
  showFormResult(ROUTES.ZolvaNotificationPreference, ROUTES.NotifyingMonthly, { option: payload.option })
}
