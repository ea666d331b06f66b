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

/** The lender wants to see once more who has sent an application. */
export function* retakeSaga() {
  yield* onLeading(applyRetakeIdvApplication, applyRetakeIdvAction)
  yield* onEvery(exchangeRetakeIdvToken, exchangeRetakeIdvTokenAction)
}

type Proof = ReturnType<typeof applyRetakeIdvApplication>['payload']

/** The new proof goes to the lender. */
export function* applyRetakeIdvAction({ payload }: ReturnType<typeof applyRetakeIdvApplication>) {
  const isHere = trackCurrentScreen()
  const answer = yield* commit(() => IdvService.applyRetakeIdvLoanApplication(payload.body), {
    checkOutcome: { find: () => findProof(payload.body) },
  })
  if (answer.outcome === 'good') return accept(payload, answer.data)
  yield* put(applyRetakeIdvApplicationFailure(answer))
  const isWaiting = isHere()
  // With iAM Smart the page of the upload waits for this answer. The card can be scanned again beneath.
  closeScreen(ROUTES.UploadTu)
  // Only a proof that the lender has looked at makes way for another.
  if (isWaiting && answer.outcome === 'refused' && (answer.status || answer.code))
    idvErrorHandling(answer, { canStay: true })
}

function accept({ body, successCallback }: Proof, data: { idvSessionId?: string }) {
  // Meanwhile the customer may have begun something else.
  if (retakeIdvSecretSelector(store.getState()).referenceNo !== body.referenceNo) return
  store.dispatch(getCurrentStageSuccess({ currentStage: STL_STAGE.LOAN_PROCESSING_STAGE }))
  store.dispatch(applyRetakeIdvApplicationSuccess(data))
  store.dispatch(updateIdvSessionId(data.idvSessionId ?? null))
  successCallback({ customerType: '' })
}

/** The permission to send a proof ends with the proof, or after a while. Whatever the lender calls that, home tells more. */
async function findProof({ referenceNo, token }: Proof['body']) {
  const permission = await IdvService.authenticateRetakeIdv({ referenceNo, token })
  if (permission.outcome === 'good') return showNotReceived
  if (!isRejectedByLender(permission)) return undefined
  const isOfThisPhone = !!(await applicationRecord.readFor(referenceNo))
  return isOfThisPhone ? tellAtHome : openContacts
}

const openContacts = () => navigate(ROUTES.ContactUs)

/** Home tells whether the lender still waits for the proof, and leads to it. */
function tellAtHome() {
  onTimeout()
  void getLatestStatus().catch(captureErrorWithExtraData)
}

/** Home knows the application only. It gets the token that a link would have brought. */
export function* exchangeRetakeIdvTokenAction({ payload }: ReturnType<typeof exchangeRetakeIdvToken>) {
  const answer = yield* callGateway(() => IdvService.exchangeRetakeIdvToken(payload), { overlay: false })
  if (answer.outcome !== 'good') return yield* put(exchangeRetakeIdvTokenFailure(answer))
  const { tempJwtToken, lastIdvMethod = 'TU' } = answer.data
  yield* put(exchangeRetakeIdvTokenSuccess({ referenceNo: payload.referenceNo, tempJwtToken, lastIdvMethod }))
}
