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
import { ask } from '@/core/ask'
import { commit, lookUp, tellNotReceived } from '@/core/commit'
import { store } from '@/core/store'
import { LoanApplicationConstants } from '@/core/tables/resultCodes'
import { STL_STAGE } from '@/core/tables/stages'
import { onEvery, onFirst } from '@/core/workflow'
import { getCurrentStageSuccess } from '@/offer/online/stlSlice'
import { idvErrorHandling } from './idvErrorHandling'
import { IdvService } from './idvService'

/** The lender wants to see once more who has sent an application. */
export function* retakeSaga() {
  yield* onFirst(applyRetakeIdvApplication, applyRetakeIdvAction)
  yield* onEvery(exchangeRetakeIdvToken, exchangeRetakeIdvTokenAction)
}

type Proof = ReturnType<typeof applyRetakeIdvApplication>['payload']

/** The new proof goes to the lender. */
export function* applyRetakeIdvAction({ payload }: ReturnType<typeof applyRetakeIdvApplication>) {
  const answer = yield* commit(() => IdvService.applyRetakeIdvLoanApplication(payload.body), {
    look: lookUp(() => findProof(payload)),
  })
  if (answer.outcome === 'good') return accept(payload, answer.data)
  yield* put(applyRetakeIdvApplicationFailure(answer))
  // Only a proof that the lender has looked at makes way for another.
  if (answer.outcome === 'refused' && answer.status) idvErrorHandling(answer, { canStay: true })
}

function accept({ body, successCallback }: Proof, data: { idvSessionId?: string }) {
  // Meanwhile the customer may have begun something else.
  if (retakeIdvSecretSelector(store.getState()).referenceNo !== body.referenceNo) return
  store.dispatch(getCurrentStageSuccess({ currentStage: STL_STAGE.LOAN_PROCESSING_STAGE }))
  store.dispatch(applyRetakeIdvApplicationSuccess(data))
  store.dispatch(updateIdvSessionId(data.idvSessionId ?? null))
  successCallback({ customerType: '' })
}

/** The permission to send a proof ends with the proof. */
async function findProof(proof: Proof) {
  const { referenceNo, token } = proof.body
  const permission = await IdvService.authenticateRetakeIdv({ referenceNo, token })
  if (permission.outcome === 'good') return tellNotReceived
  const isUsed = permission.code === LoanApplicationConstants.RESULT_STATUS_INVALID_TOKEN
  return isUsed ? () => accept(proof, {}) : undefined
}

/** Home knows the application only. It gets the token that a link would have brought. */
export function* exchangeRetakeIdvTokenAction({ payload }: ReturnType<typeof exchangeRetakeIdvToken>) {
  const answer = yield* ask(() => IdvService.exchangeRetakeIdvToken(payload), { overlay: false })
  if (answer.outcome !== 'good') return yield* put(exchangeRetakeIdvTokenFailure(answer))
  const { tempJwtToken, lastIdvMethod = 'TU' } = answer.data
  yield* put(exchangeRetakeIdvTokenSuccess({ referenceNo: payload.referenceNo, tempJwtToken, lastIdvMethod }))
}
