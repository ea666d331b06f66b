/*
 * Runs two requests about an account: reopening a suspended one and activating a loan. Both go
 * through `ask`, but they judge the reply differently. The first looks at the status of the reply,
 * the second at `resultStatus` inside its data.
 */
import { put, select } from 'typed-redux-saga'
import { AccountService } from '@/account/session/accountService'
import { showAlert } from '@/core/alerts'
import {
  activateAccount,
  jwtSelector,
  requestReleaseSPAccount,
  requestReleaseSPAccountFailure,
  requestReleaseSPAccountSuccess,
  setZolvaLoginSuccess,
} from '@/account/zolvaSlice'
import { onEvery } from '@/core/workflow'
import { i18n } from '@/i18n/translator'
import { toast } from '@/ui/feedback/toast'
import { ask, isGood, selectAccountNo, tellRefusal } from './ask'

/**
 * Both codes are strings because they are compared by `===`. A number 0 would not count as done.
 */
const DONE = '0'
const ASK_AT_BRANCH = '2104'

/** What customers ask of their accounts. */
export function* moneySaga() {
  yield* onEvery(requestReleaseSPAccount, requestReleaseSPAccountAction)
  yield* onEvery(activateAccount, activateAccountAction)
}

function* requestReleaseSPAccountAction({ payload }: ReturnType<typeof requestReleaseSPAccount>) {
  const reply = yield* ask(token => AccountService.requestReleaseSPAccount(payload.account, token))
  if (!isGood(reply)) {
    yield* put(requestReleaseSPAccountFailure())
    tellRefusal(reply)
    return
  }
  yield* put(requestReleaseSPAccountSuccess(reply?.data))
  toast.show(i18n.t('reopenSuspendedAccount:process'))
  payload.successCallback(reply?.data)
}

function* activateAccountAction() {
  const loanAccountNo = yield* selectAccountNo()
  const reply = yield* ask(token => AccountService.applyEffectLoan(loanAccountNo, token))
  // Undefined without a reply or its data, which leads to the data error. With data, '2104' refers
  // the customer to the branch, and codes other than that and '0' give the general failure.
  const result = reply?.data?.resultStatus
  if (result === DONE) {
    // The accounts are loaded anew, and then the area opens.
    yield* put(setZolvaLoginSuccess({ authenticated: true, jwt: yield* select(jwtSelector) }))
  } else if (!reply?.data) showAlert({ message: 'common:DATA_ERROR' })
  else showAlert({ message: result === ASK_AT_BRANCH ? 'zolva:contact_branch' : 'zolva:apply_effect_fail' })
}
