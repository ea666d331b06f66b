import { put } from 'typed-redux-saga'
import {
  applyRetakeIdvApplication,
  applyRetakeIdvApplicationFailure,
  applyRetakeIdvApplicationSuccess,
  exchangeRetakeIdvToken,
  exchangeRetakeIdvTokenFailure,
  exchangeRetakeIdvTokenSuccess,
  retakeIdvSecretSelector,
  updateIdvSessionId,
} from '@/application/idvSlice'
import { callGateway } from '@/core/callGateway'
import { commit, showNotReceived } from '@/core/commit'
import { isRejectedByLender } from '@/core/gateway/answers'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import { applicationRecord } from '@/core/helpers/applicationRecord'
import { closeScreen, trackCurrentScreen, navigate } from '@/core/navigation'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { STL_STAGE } from '@/core/tables/stages'
import { onEvery, onLeading } from '@/core/sagaWatchers'
import { getCurrentStageSuccess } from '@/offer/online/stlSlice'
import { getLatestStatus } from '@/shared/loanStatus/useLoanStatus'
import { idvErrorHandling, onTimeout } from './idvErrorHandling'
import { IdvService } from './idvService'

/**
 * Handles the actions that repeat the identity check of a submitted application. The lender asks for this if the first
 * check wasn't enough.
 */
export function* retakeSaga() {
  yield* onLeading(applyRetakeIdvApplication, applyRetakeIdvAction)
  yield* onEvery(exchangeRetakeIdvToken, exchangeRetakeIdvTokenAction)
}

type Retake = ReturnType<typeof applyRetakeIdvApplication>['payload']

/**
 * Submits the repeated identity check of a submitted application. If the lender accepts it, calls `successCallback`,
 * unless the customer has started something else meanwhile. If the submission fails, closes the upload screen, and
 * usually an alert shows why.
 */
export function* applyRetakeIdvAction({ payload }: ReturnType<typeof applyRetakeIdvApplication>) {
  const isHere = trackCurrentScreen()
  const answer = yield* commit(() => IdvService.applyRetakeIdvLoanApplication(payload.body), {
    checkOutcome: { find: () => findRetakeOutcome(payload.body) },
  })
  if (answer.outcome === 'good') return acceptRetake(payload, answer.data)
  yield* put(applyRetakeIdvApplicationFailure(answer))
  const isStillHere = isHere()
  // With iAM Smart, the upload screen waits for this answer. Below it, the identity card can be photographed again.
  closeScreen(ROUTES.UploadTu)
  // Another check only makes sense if the lender has rejected this one.
  if (isStillHere && answer.outcome === 'refused' && (answer.status || answer.code))
    idvErrorHandling(answer, { canStay: true })
}

function acceptRetake({ body, successCallback }: Retake, data: { idvSessionId?: string }) {
  // The customer may have started something else meanwhile.
  if (retakeIdvSecretSelector(store.getState()).referenceNo !== body.referenceNo) return
  store.dispatch(getCurrentStageSuccess({ currentStage: STL_STAGE.LOAN_PROCESSING_STAGE }))
  store.dispatch(applyRetakeIdvApplicationSuccess(data))
  store.dispatch(updateIdvSessionId(data.idvSessionId ?? null))
  successCallback({ customerType: '' })
}

/**
 * Finds out whether the lender has received the check. While it still accepts one, it has received none. If it rejects
 * the token, the check has arrived or the token has expired. Then the home screen shows more, or the lender's staff can
 * help.
 */
async function findRetakeOutcome({ referenceNo, token }: Retake['body']) {
  const permission = await IdvService.authenticateRetakeIdv({ referenceNo, token })
  if (permission.outcome === 'good') return showNotReceived
  if (!isRejectedByLender(permission)) return undefined
  const isOfThisPhone = !!(await applicationRecord.readFor(referenceNo))
  return isOfThisPhone ? showStatusAtHome : openContacts
}

const openContacts = () => navigate(ROUTES.ContactUs)

/** Opens the home screen, which shows whether the lender still waits for the check. */
function showStatusAtHome() {
  onTimeout()
  void getLatestStatus().catch(captureErrorWithExtraData)
}

/**
 * Requests the token that permits the customer to repeat the identity check of a submitted application, and stores it.
 * `payload.token` isn't that token, but the nonce of the application. If the request fails, shows no alert itself, but
 * the HTTP client may have shown one.
 */
export function* exchangeRetakeIdvTokenAction({ payload }: ReturnType<typeof exchangeRetakeIdvToken>) {
  const answer = yield* callGateway(() => IdvService.exchangeRetakeIdvToken(payload), { overlay: false })
  if (answer.outcome !== 'good') return yield* put(exchangeRetakeIdvTokenFailure(answer))
  const { tempJwtToken, lastIdvMethod = 'TU' } = answer.data
  yield* put(exchangeRetakeIdvTokenSuccess({ referenceNo: payload.referenceNo, tempJwtToken, lastIdvMethod }))
}
