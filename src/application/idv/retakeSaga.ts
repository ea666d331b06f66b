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
import { commit } from '@/core/commit'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import { applicationRecord } from '@/core/helpers/applicationRecord'
import { goBack } from '@/core/navigation'
import { STL_STAGE } from '@/core/tables/stages'
import { onEvery, onFirst } from '@/core/workflow'
import { getCurrentStageSuccess } from '@/offer/online/stlSlice'
import { askStaff } from '@/shared/flow/askStaff'
import { getLatestStatus } from '@/shared/loanStatus/useLoanStatus'
import { idvErrorHandling, onTimeout } from './idvErrorHandling'
import { IdvService } from './idvService'

/** The lender wants to see once more who has sent an application. */
export function* retakeSaga() {
  yield* onFirst(applyRetakeIdvApplication, applyRetakeIdvAction)
  yield* onEvery(exchangeRetakeIdvToken, exchangeRetakeIdvTokenAction)
}

/** The new proof goes to the lender. */
export function* applyRetakeIdvAction({ payload }: ReturnType<typeof applyRetakeIdvApplication>) {
  const { body } = payload
  const look = () => void lookAtApplication(body.referenceNo).catch(captureErrorWithExtraData)
  const answer = yield* commit(() => IdvService.applyRetakeIdvLoanApplication(body), { look })
  if (answer.outcome !== 'good') {
    yield* put(applyRetakeIdvApplicationFailure(answer))
    if (answer.outcome === 'lost') return
    return idvErrorHandling(answer, { canStay: true })
  }
  yield* put(getCurrentStageSuccess({ currentStage: STL_STAGE.LOAN_PROCESSING_STAGE }))
  yield* put(applyRetakeIdvApplicationSuccess(answer.data))
  yield* put(updateIdvSessionId(answer.data.idvSessionId ?? null))
  payload.successCallback({ customerType: '' })
}

/**
 * Home tells whether the lender still waits for the proof, and leads to it. Of an application that was sent from elsewhere
 * the staff alone can tell.
 */
async function lookAtApplication(referenceNo: string) {
  if (!(await applicationRecord.of(referenceNo))) return askStaff()
  goBack()
  onTimeout()
  await getLatestStatus()
}

/** Home knows the application only. It gets the token that a link would have brought. */
export function* exchangeRetakeIdvTokenAction({ payload }: ReturnType<typeof exchangeRetakeIdvToken>) {
  const answer = yield* ask(() => IdvService.exchangeRetakeIdvToken(payload), { overlay: false })
  if (answer.outcome !== 'good') return yield* put(exchangeRetakeIdvTokenFailure(answer))
  const { tempJwtToken, lastIdvMethod = 'TU' } = answer.data
  yield* put(exchangeRetakeIdvTokenSuccess({ referenceNo: payload.referenceNo, tempJwtToken, lastIdvMethod }))
}
