import { put, select } from 'typed-redux-saga'
import { callGateway } from '@/core/callGateway'
import { onEvery } from '@/core/sagaWatchers'
import { CustomerService } from './customerService'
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

/**
 * Handles the actions that request the applicant's customer type, and the lender's data about an existing customer.
 */
export function* rootCustomerSaga() {
  yield* onEvery(setVerifyCustomerType, verifyCustomerType)
  yield* onEvery(setExistingCustomerInfo, getExistingCustomerInfo)
}

/**
 * Asks the lender whether the applicant is a new or an existing customer, and stores the answer as `customerType`.
 * First clears the stored type if it belongs to another applicant. If the request fails, the stored type stays. Drops
 * the answer if the applicant has changed meanwhile.
 */
export function* verifyCustomerType({ payload }: Pick<ReturnType<typeof setVerifyCustomerType>, 'payload'>) {
  const applicant = payload.customerId + payload.mobileNo
  yield* put(setApplicant(applicant))
  const answer = yield* callGateway(() => CustomerService.verifyCustomerType(payload), { overlay: false })
  const isStillHere = (yield* select(applicantSelector)) === applicant
  if (isStillHere && answer.outcome === 'good') yield* put(setVerifyCustomerTypeSuccess(answer.data.customerType))
  else yield* put(setVerifyCustomerTypeFailure())
}

/**
 * Requests the lender's data about an existing customer, and stores it. If the request fails, the stored data stays.
 */
export function* getExistingCustomerInfo({ payload }: ReturnType<typeof setExistingCustomerInfo>) {
  const answer = yield* callGateway(() => CustomerService.getExistingCustomerInfo(payload), { overlay: false })
  if (answer.outcome === 'good') yield* put(setExistingCustomerInfoSuccess(answer.data))
  else yield* put(setExistingCustomerInfoFailure())
}
