import { call, put } from 'typed-redux-saga'
import { changeLoading } from '@/core/appSlice'
import { LoanApplicationConstants } from '@/core/tables/resultCodes'
import { STL_STAGE } from '@/core/tables/stages'
import { getCurrentStageSuccess } from '@/offer/online/stlSlice'
import { idvErrorHandling } from './idvErrorHandling'
import { IdvService } from './idvService'
import {
  applyRetakeIdvApplicationFailure,
  applyRetakeIdvApplicationSuccess,
  exchangeRetakeIdvTokenFailure,
  exchangeRetakeIdvTokenSuccess,
  updateIdvSessionId,
  type applyRetakeIdvApplication,
  type exchangeRetakeIdvToken,
} from './idvSlice'

const { RESULT_STATUS_OK } = LoanApplicationConstants

/** The identity of an application that has been sent was checked once more. */
export function* applyRetakeIdvAction({ payload }: ReturnType<typeof applyRetakeIdvApplication>) {
  yield* put(changeLoading(true))
  let isAccepted = false
  try {
    const reply = yield* call(IdvService().applyRetakeIdvLoanApplication, payload.body)
    isAccepted = reply.data?.resultStatus === RESULT_STATUS_OK
    if (isAccepted) {
      yield* put(getCurrentStageSuccess({ currentStage: STL_STAGE.LOAN_PROCESSING_STAGE }))
      yield* put(applyRetakeIdvApplicationSuccess(reply.data))
      yield* put(updateIdvSessionId(reply.data.idvSessionId ?? null))
    } else {
      yield* put(applyRetakeIdvApplicationFailure(reply))
      idvErrorHandling(reply, { canStay: true })
    }
  } catch (error) {
    yield* put(applyRetakeIdvApplicationFailure(error))
    idvErrorHandling(error, { canStay: true })
  } finally {
    yield* put(changeLoading(false))
  }
  if (isAccepted) payload.successCallback({ customerType: '' })
}

/** From home, where no link has brought the token for another check. */
export function* exchangeRetakeIdvTokenAction({ payload }: ReturnType<typeof exchangeRetakeIdvToken>) {
  try {
    const { data } = (yield* call(IdvService().exchangeRetakeIdvToken, payload)).data
    if (data?.resultStatus !== RESULT_STATUS_OK) return
    const { tempJwtToken, lastIdvMethod = 'TU' } = data
    yield* put(exchangeRetakeIdvTokenSuccess({ referenceNo: payload.referenceNo, tempJwtToken, lastIdvMethod }))
  } catch (error) {
    yield* put(exchangeRetakeIdvTokenFailure(error))
  }
}
