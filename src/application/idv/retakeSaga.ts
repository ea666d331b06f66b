import { put } from 'typed-redux-saga'
import {
  applyRetakeIdvApplication,
  applyRetakeIdvApplicationFailure,
  applyRetakeIdvApplicationSuccess,
  exchangeRetakeIdvToken,
  exchangeRetakeIdvTokenFailure,
  exchangeRetakeIdvTokenSuccess,
  updateIdvSessionId,
} from '@/application/idvSlice'
import { ask } from '@/core/ask'
import { STL_STAGE } from '@/core/tables/stages'
import { onEvery } from '@/core/workflow'
import { getCurrentStageSuccess } from '@/offer/online/stlSlice'
import { idvErrorHandling } from './idvErrorHandling'
import { IdvService } from './idvService'

/** The lender wants to see once more who has sent an application. */
export function* retakeSaga() {
  yield* onEvery(applyRetakeIdvApplication, applyRetakeIdvAction)
  yield* onEvery(exchangeRetakeIdvToken, exchangeRetakeIdvTokenAction)
}

/** The new proof goes to the lender. */
export function* applyRetakeIdvAction({ payload }: ReturnType<typeof applyRetakeIdvApplication>) {
  const answer = yield* ask(() => IdvService.applyRetakeIdvLoanApplication(payload.body))
  if (answer.outcome !== 'good') {
    yield* put(applyRetakeIdvApplicationFailure(answer))
    return idvErrorHandling(answer, { canStay: true })
  }
  yield* put(getCurrentStageSuccess({ currentStage: STL_STAGE.LOAN_PROCESSING_STAGE }))
  yield* put(applyRetakeIdvApplicationSuccess(answer.data))
  yield* put(updateIdvSessionId(answer.data.idvSessionId ?? null))
  payload.successCallback({ customerType: '' })
}

/** Home knows the application only. It gets the token that a link would have brought. */
export function* exchangeRetakeIdvTokenAction({ payload }: ReturnType<typeof exchangeRetakeIdvToken>) {
  const answer = yield* ask(() => IdvService.exchangeRetakeIdvToken(payload), { overlay: false })
  if (answer.outcome !== 'good') return yield* put(exchangeRetakeIdvTokenFailure(answer))
  const { tempJwtToken, lastIdvMethod = 'TU' } = answer.data
  yield* put(exchangeRetakeIdvTokenSuccess({ referenceNo: payload.referenceNo, tempJwtToken, lastIdvMethod }))
}
