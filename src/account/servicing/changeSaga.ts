import { put } from 'typed-redux-saga'
import { AccountService } from '@/account/session/accountService'
import type { RequestReference } from '@/account/types'
import {
  getResidentialSubmitFailure,
  getResidentialSubmitSuccess,
  residentialSubmit,
  setZolvaUpdateEmailFailure,
  setZolvaUpdateEmailSuccess,
  setZolvaUpdateStatementOptionFailure,
  setZolvaUpdateStatementOptionSuccess,
  zolvaUpdateEmail,
  zolvaUpdateStatementOption,
} from '@/account/zolvaSlice'
import type { ApiResponse } from '@/core/gateway/httpService'
import { FILE_PWD_PROTECTED_ERR_MSG } from '@/core/gateway/uploads'
import { goBack, navigate } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { onEvery } from '@/core/workflow'
import { i18n } from '@/i18n/translator'
import { toast } from '@/ui/feedback/toast'
import { ask, dataOf, isGood, tellRefusal } from './ask'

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
  yield* onEvery(residentialSubmit, setResidentialInfoAction)
}

function* zolvaUpdateEmailAction({ payload }: ReturnType<typeof zolvaUpdateEmail>) {
  const reply = yield* ask(token => AccountService.zolvaUpdateEmail(payload, token))
  if (!isGood(reply)) {
    yield* put(setZolvaUpdateEmailFailure())
    tellRefusal(reply)
    return
  }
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

function* setResidentialInfoAction({ payload }: ReturnType<typeof residentialSubmit>) {
  const receipt = yield* sendPapers(token => AccountService.setResidentialInfo(payload, token))
  yield* put(receipt ? getResidentialSubmitSuccess(receipt) : getResidentialSubmitFailure())
  if (receipt) payload.successCallback?.()
}

/** Gives the receipt for a change that comes with documents. */
function* sendPapers(send: (token: string) => Promise<ApiResponse<RequestReference | null>>) {
  const reply = yield* ask(send)
  if (isGood(reply)) return dataOf(reply) ?? { referenceNumber: null }
  // The client has told of a document that nobody can open.
  if (reply?.status.error !== FILE_PWD_PROTECTED_ERR_MSG) tellRefusal(reply)
}
