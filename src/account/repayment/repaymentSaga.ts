import { call, put, select } from 'typed-redux-saga'
import { ask, dataOf, showRetryLater } from '@/account/servicing/ask'
import { showLoginConflict, type ApiResponse } from '@/core/gateway/httpService'
import { onLatest } from '@/core/workflow'
import { showAlert } from '@/core/alerts'
import { repaidAccountSelector } from './repaidAccount'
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

/** Only the newest answer counts: an older one may be about another account or amount. */
export function* rootRepaymentSaga() {
  yield* onLatest(getRepaymentInfo, getRepaymentInfoData)
  yield* onLatest(getFPSGenQRCode, getFPSGenQRCodeData)
  yield* onLatest(getRepaymentSysConfig, getRepaymentSysConfigData)
}

const now = () => new Date().toISOString()

function* getRepaymentInfoData() {
  const account = yield* select(repaidAccountSelector)
  if (!account) {
    yield* put(getRepaymentInfoFailure())
    return
  }
  const reply = yield* ask(token =>
    RepaymentService.getRepaymentInfo({ loanAccountNoList: [account], language: 'C', submitTime: now() }, token),
  )
  const info = dataOf(reply)
  if (info?.data) {
    yield* put(getRepaymentInfoSuccess(info))
    return
  }
  yield* put(getRepaymentInfoFailure())
  if (reply) tellWhy(reply)
}

function* getFPSGenQRCodeData({ payload: askedFor }: ReturnType<typeof getFPSGenQRCode>) {
  const reply = yield* ask(token => RepaymentService.getFpsGenQRCode({ ...askedFor, submitTime: now() }, token))
  const code = dataOf(reply)
  if (code?.byte64ImgStr) {
    yield* put(getFPSGenQRCodeSuccess({ ...code, askedFor }))
    return
  }
  yield* put(getFPSGenQRCodeFailure())
  if (reply) tellWhy(reply)
}

function* getRepaymentSysConfigData() {
  try {
    const rows = dataOf(yield* call(RepaymentService.getRepaymentSysConfig))
    yield* put(rows ? getRepaymentSysConfigSuccess(rows) : getRepaymentSysConfigFailure())
  } catch {
    // The client tells why.
    yield* put(getRepaymentSysConfigFailure())
  }
}

function tellWhy({ status }: ApiResponse) {
  const code = Number(status.status)
  if (code === 401) return showLoginConflict()
  if (code !== 400 || status.error !== 'REPAYMENT_FPS_MAX_ALLOWED_COUNT_ERROR') return showRetryLater()
  showAlert({
    header: 'repayment:repayment_qr_info.fps_qr_limit_error_title',
    message: 'repayment:repayment_qr_info.fps_qr_limit_error_desc',
    primaryBtnTitle: 'repayment:retry_btn',
  })
}
