import { put } from 'typed-redux-saga'
import { askAsCustomer } from '@/account/askAsCustomer'
import {
  setZolvaUpdateEmailFailure,
  setZolvaUpdateEmailSuccess,
  setZolvaUpdateStatementOptionFailure,
  setZolvaUpdateStatementOptionSuccess,
  zolvaUpdateEmail,
  zolvaUpdateStatementOption,
} from '@/account/zolvaSlice'
import { tellWhy } from '@/core/ask'
import { goBack, navigate } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { onEvery } from '@/core/workflow'
import { i18n } from '@/i18n/translator'
import { toast } from '@/ui/feedback/toast'
import { DeliveryService } from './deliveryService'

/** Where the lender's mail goes, and how the customer hears of new statements. */
export function* deliverySaga() {
  yield* onEvery(zolvaUpdateEmail, zolvaUpdateEmailAction)
  yield* onEvery(zolvaUpdateStatementOption, zolvaUpdateStatementOptionAction)
}

function* zolvaUpdateEmailAction({ payload }: ReturnType<typeof zolvaUpdateEmail>) {
  const answer = yield* askAsCustomer(token => DeliveryService.updateEmail(payload, token))
  if (answer.outcome !== 'good') {
    yield* put(setZolvaUpdateEmailFailure())
    return tellWhy(answer)
  }
  goBack()
  yield* put(setZolvaUpdateEmailSuccess({ data: payload }))
  toast.show(i18n.t('zolva:email_has_been_updated'))
}

function* zolvaUpdateStatementOptionAction({ payload }: ReturnType<typeof zolvaUpdateStatementOption>) {
  const answer = yield* askAsCustomer(token => DeliveryService.updateOption(payload, token))
  if (answer.outcome !== 'good') {
    yield* put(setZolvaUpdateStatementOptionFailure())
    return tellWhy(answer)
  }
  yield* put(setZolvaUpdateStatementOptionSuccess({ data: payload }))
  navigate(ROUTES.NotifyingMonthly, { option: payload.option })
}
