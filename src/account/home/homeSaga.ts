import { call, put, select } from 'typed-redux-saga'
import { resetToAccountHome } from '@/account/accountHome'
import { isActivated } from '@/account/activeAccount/chooseActiveAccount'
import { commitAsCustomer } from '@/account/customerRequests'
import { AccountService } from '@/account/session/accountService'
import {
  activateAccount,
  activeAccountNoSelector,
  getEyeAmountShow,
  jwtSelector,
  requestReleaseSPAccount,
  requestReleaseSPAccountFailure,
  requestReleaseSPAccountSuccess,
  setZolvaLoginSuccess,
  zolvaUpdateEyeAmountShow,
  zolvaUpdateEyeAmountShowFailure,
  zolvaUpdateEyeAmountShowSuccess,
} from '@/account/zolvaSlice'
import { showAlert } from '@/core/alerts'
import { showFailure } from '@/core/callGateway'
import type { Answer } from '@/core/gateway/answers'
import { trackCurrentScreen } from '@/core/navigation'
import { withOverlay } from '@/core/overlay'
import { RESULT_CODES } from '@/core/tables/resultCodes'
import { STORAGES } from '@/core/tables/storageKeys'
import { onEvery, onLeading } from '@/core/sagaWatchers'
import { i18n, type TextKey } from '@/i18n/translator'
import { storage } from '@/platform/storage'
import { toast } from '@/ui/feedback/toast'
import { HomeService } from './homeService'

/** Handles the redux actions that activate an account, reopen a suspended one, and show or hide credit amounts. */
export function* homeSaga() {
  yield* onLeading(activateAccount, activateAccountAction)
  yield* onLeading(requestReleaseSPAccount, requestReleaseSPAccountAction)
  yield* onEvery(zolvaUpdateEyeAmountShow, zolvaUpdateAmountShowAction)
  yield* onEvery(getEyeAmountShow, getEyeAmountShowAction)
}

function* activateAccountAction() {
  const account = yield* select(activeAccountNoSelector)
  const isStillThere = trackCurrentScreen()
  const answer = yield* commitAsCustomer(token => activate(account, token), { checkOutcome: resetToAccountHome })
  if (answer.outcome !== 'good') {
    const tell = (message: TextKey) => () => showAlert({ message })
    const otherwise = answer.code ? tell('zolva:apply_effect_fail') : undefined
    return showFailure(answer, { [RESULT_CODES.ASK_AT_BRANCH]: tell('zolva:contact_branch') }, otherwise)
  }
  // Reloads the accounts, then opens the account area.
  yield* put(setZolvaLoginSuccess({ authenticated: true, jwt: yield* select(jwtSelector), isStillThere }))
}

/**
 * Activates the account, then checks whether that has worked.
 * The lender also refuses an account that is already active, for example after an activation whose answer was lost. So
 * an unclear refusal is checked too.
 */
async function activate(number: string, token: string): Promise<Answer<unknown>> {
  const answer = await HomeService.activate(number, token)
  if (answer.outcome !== 'good') {
    const isUnclear = answer.code && answer.code !== RESULT_CODES.ASK_AT_BRANCH
    if (answer.isShown || !isUnclear) return answer
  }
  const accounts = await AccountService.getZolvaUserInfo(token, { commits: true })
  if (accounts.outcome !== 'good') return accounts.isShown ? accounts : { ...accounts, outcome: 'lost' }
  const isDone = accounts.data.userInfo?.accountDetails.some(one => one.account === number && isActivated(one))
  return isDone ? accounts : answer
}

function* requestReleaseSPAccountAction({ payload }: ReturnType<typeof requestReleaseSPAccount>) {
  const answer = yield* commitAsCustomer(token => HomeService.reopen(payload.account, token), {
    checkOutcome: () => resetToAccountHome({ loanAccountNo: payload.account }),
  })
  if (answer.outcome !== 'good') {
    yield* put(requestReleaseSPAccountFailure())
    return showFailure(answer)
  }
  yield* put(requestReleaseSPAccountSuccess(answer.data))
  toast.show(i18n.t('reopenSuspendedAccount:process'))
  payload.successCallback(answer.data)
}

/** Shows or hides credit amounts at once. If the choice can't be stored, it applies until the app closes. */
function* zolvaUpdateAmountShowAction({ payload }: ReturnType<typeof zolvaUpdateEyeAmountShow>) {
  yield* put(zolvaUpdateEyeAmountShowSuccess(payload))
  try {
    yield* call(storage.set, STORAGES.ZOLVA_AMOUNT_SHOW, JSON.stringify(payload))
  } catch {
    yield* put(zolvaUpdateEyeAmountShowFailure())
  }
}

function* getEyeAmountShowAction() {
  try {
    const stored = yield* call(() => withOverlay(() => storage.get(STORAGES.ZOLVA_AMOUNT_SHOW)))
    yield* put(zolvaUpdateEyeAmountShowSuccess(stored && JSON.parse(stored)))
  } catch {
    yield* put(zolvaUpdateEyeAmountShowFailure())
  }
}
