import { call, put, select } from 'typed-redux-saga'
import { CommonService } from '@/core/gateway/commonService'
import { onEvery } from '@/core/workflow'
import {
  applicantSelector,
  setApplicant,
  setExistingCustomerInfo,
  setExistingCustomerInfoFailure,
  setExistingCustomerInfoSuccess,
  setVerifyCustomerType,
  setVerifyCustomerTypeFailure,
  setVerifyCustomerTypeSuccess,
} from './customerSlice'

export function* rootCustomerSaga() {
  yield* onEvery(setVerifyCustomerType, verifyCustomerType)
  yield* onEvery(setExistingCustomerInfo, getExistingCustomerInfo)
}

/** Finds out whether the applicant has had a loan before. Without an answer what is known of them stays. */
export function* verifyCustomerType({ payload }: Pick<ReturnType<typeof setVerifyCustomerType>, 'payload'>) {
  const applicant = payload.customerId + payload.mobileNo
  yield* put(setApplicant(applicant))
  const reply = yield* call(CommonService.verifyCustomerType, payload)
  const isStillHere = (yield* select(applicantSelector)) === applicant
  if (isStillHere && reply?.status === 200 && reply.data.data) {
    yield* put(setVerifyCustomerTypeSuccess(reply.data.data.customerType))
  } else yield* put(setVerifyCustomerTypeFailure())
}

export function* getExistingCustomerInfo({ payload }: ReturnType<typeof setExistingCustomerInfo>) {
  const reply = yield* call(CommonService.getExistingCustomerInfo, payload)
  if (reply?.status === 200 && reply.data.data) yield* put(setExistingCustomerInfoSuccess(reply.data.data))
  else yield* put(setExistingCustomerInfoFailure())
}
