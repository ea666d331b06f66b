import { put, select } from 'typed-redux-saga'
import { callGatewayAsCustomer } from '@/account/customerRequests'
import {
  activeAccountNoSelector,
  getZolvaGenQRCode,
  getZolvaGenQRCodeFailure,
  getZolvaGenQRCodeSuccess,
  jwtSelector,
} from '@/account/zolvaSlice'
import { showAlert } from '@/core/alerts'
import { callGateway, showFailure } from '@/core/callGateway'
import type { Failure } from '@/core/gateway/answers'
import { showSessionEnded } from '@/core/gateway/httpService'
import { store, type RootState } from '@/core/store'
import { STATUS_ERRORS } from '@/core/tables/resultCodes'
import { onLatest } from '@/core/sagaWatchers'
import { accountNoToRepaySelector } from './accountToRepay'
import { RepaymentService } from './repaymentService'
import {
  getFPSGenQRCode,
  getFPSGenQRCodeFailure,
  getFPSGenQRCodeSuccess,
  getRepaymentInfo,
  getRepaymentInfoFailure,
  getRepaymentInfoSuccess,
  getRepaymentSysConfig,
  getRepaymentSysConfigFailure,
  getRepaymentSysConfigSuccess,
} from './repaymentSlice'

/**
 * Handles the redux actions that load the loan to repay, the limits and the repayment codes.
 * If an action is dispatched again before the lender has answered, the older answer is ignored. It may be about another
 * account or amount.
 */
export function* rootRepaymentSaga() {
  yield* onLatest(getRepaymentInfo, getRepaymentInfoData)
  yield* onLatest(getFPSGenQRCode, getFPSGenQRCodeData)
  yield* onLatest(getZolvaGenQRCode, zolvaRevolvingLoan)
  yield* onLatest(getRepaymentSysConfig, getRepaymentSysConfigData)
}

function* getRepaymentInfoData() {
  const account = yield* select(accountNoToRepaySelector)
  if (!account) {
    yield* put(getRepaymentInfoFailure())
    return
  }
  const { isSettled, repaymentInfo } = yield* select(({ repayment }: RootState) => repayment)
  // The customer sees this account's data already and may be typing, so it reloads without an overlay.
  const silent = isSettled.info && !!repaymentInfo?.data.some(({ loanAccountNo }) => loanAccountNo === account)
  const answer = yield* callGatewayAsCustomer(token => RepaymentService.info(account, token, { silent }), {
    overlay: !silent,
  })
  if (answer.outcome !== 'good') {
    yield* put(getRepaymentInfoFailure())
    return silent ? undefined : tell(answer)
  }
  yield* put(getRepaymentInfoSuccess(answer.data))
}

function* getFPSGenQRCodeData({ payload: askedFor }: ReturnType<typeof getFPSGenQRCode>) {
  const answer = yield* callGatewayAsCustomer(token => RepaymentService.fpsCode(askedFor, token))
  if (answer.outcome !== 'good') {
    yield* put(getFPSGenQRCodeFailure())
    return tell(answer)
  }
  yield* put(getFPSGenQRCodeSuccess({ ...answer.data, askedFor, cameAt: Date.now() }))
}

/**
 * Loads the QR code for 7-Eleven. Without a number it is for the active account. If another account becomes active
 * before the answer, the answer is ignored.
 */
function* zolvaRevolvingLoan({ payload }: ReturnType<typeof getZolvaGenQRCode>) {
  const loanAccountNo = payload || (yield* select(activeAccountNoSelector))
  const answer = yield* callGatewayAsCustomer(token => RepaymentService.cashCode(loanAccountNo, token))
  if (!payload && loanAccountNo !== (yield* select(activeAccountNoSelector))) return
  if (answer.outcome !== 'good') {
    yield* put(getZolvaGenQRCodeFailure())
    return showFailure(answer, {}, showRetryLater)
  }
  yield* put(getZolvaGenQRCodeSuccess({ ...answer.data, loanAccountNo }))
}

function* getRepaymentSysConfigData() {
  const answer = yield* callGateway(RepaymentService.limits, { overlay: false })
  yield* put(answer.outcome === 'good' ? getRepaymentSysConfigSuccess(answer.data) : getRepaymentSysConfigFailure())
}

const tell = (failure: Failure) =>
  showFailure(
    failure,
    {
      401: () => showSessionEnded(jwtSelector(store.getState())),
      [STATUS_ERRORS.REPAYMENT_FPS_MAX_ALLOWED_COUNT_ERROR]: showDailyLimit,
    },
    showRetryLater,
  )

const showRetryLater = () =>
  showAlert({ message: 'repayment:retry_later', primaryBtnTitle: 'repayment:retry_btn' }, { showCloseIcon: false })

const showDailyLimit = () =>
  showAlert({
    header: 'repayment:repayment_qr_info.fps_qr_limit_error_title',
    message: 'repayment:repayment_qr_info.fps_qr_limit_error_desc',
    primaryBtnTitle: 'repayment:retry_btn',
  })
