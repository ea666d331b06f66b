import { call, put, select } from 'typed-redux-saga'
import { callGateway, showFailure } from '@/core/callGateway'
import { commit } from '@/core/commit'
import type { Failure } from '@/core/gateway/answers'
import { networkChecking } from '@/core/gateway/httpService'
import { languageSelector } from '@/core/language/languageSlice'
import { onEvery, onLeading } from '@/core/sagaWatchers'
import { openContactFromAlert } from '@/shared/flow/openContactFromAlert'
import { CrossSellService } from './crossSellService'
import {
  getCrossSellInfo,
  getCrossSellInfoFailure,
  getCrossSellInfoSuccess,
  getTerms,
  getTermsFailure,
  getTermsSuccess,
  getWelcomeGifts,
  getWelcomeGiftsFailure,
  getWelcomeGiftsSuccess,
  selectCrossSellState,
  submitCrossSellApplication,
  syncBundleInfo,
} from './crossSellSlice'

const service = CrossSellService()

/**
 * Runs the sagas of the products that are offered in addition to a loan. They load the products, welcome gifts and
 * terms, and send the applicant's choice or report that there was none.
 */
export function* rootCrossSellSaga() {
  yield* onEvery(getCrossSellInfo, getCrossSellInfoAction)
  yield* onEvery(getWelcomeGifts, getWelcomeGiftsAction)
  yield* onEvery(getTerms, getTermsAction)
  yield* onLeading(submitCrossSellApplication, submitApplicationAction)
  yield* onEvery(syncBundleInfo, syncBundleInfoAction)
}

/** Requests which products the applicant can have in addition to the loan. */
function* getCrossSellInfoAction({ payload }: ReturnType<typeof getCrossSellInfo>) {
  const { formId, customerId, onSuccessCallback, onFailureCallback } = payload
  const answer = yield* callGateway(() => service.getCrossSellInfo(formId, customerId))
  if (yield* isForNextApplicant(formId)) return
  if (answer.outcome !== 'good') {
    yield* put(getCrossSellInfoFailure(reasonOf(answer)))
    return onFailureCallback?.()
  }
  onSuccessCallback?.()
  yield* put(getCrossSellInfoSuccess(answer.data))
}

/** Returns whether another application has begun since the request. The answer doesn't belong to that one. */
function* isForNextApplicant(formId: string) {
  const { primaryFormId } = yield* select(selectCrossSellState)
  return primaryFormId !== formId
}

const reasonOf = ({ message, outcome }: Failure) => message ?? outcome

function* getWelcomeGiftsAction({ payload }: ReturnType<typeof getWelcomeGifts>) {
  const { customerId, promotionCode, validateCallback } = payload
  const { accessToken, primaryFormId } = yield* select(selectCrossSellState)
  const language = yield* select(languageSelector)
  const answer = yield* callGateway(() => service.getWelcomeGifts({ customerId, promotionCode, accessToken, language }))
  if (yield* isForNextApplicant(primaryFormId)) return
  if (answer.outcome !== 'good') {
    // Only the status 400 or 403 means that the promo code is wrong, and only if there was one.
    const isCodeRefused = !!promotionCode && (answer.status === 400 || answer.status === 403)
    yield* put(getWelcomeGiftsFailure({ isCodeRefused, message: whyNoGifts(answer) }))
    if (promotionCode && !isCodeRefused && (yield* call(networkChecking))) showFailure(answer)
    return
  }
  const gifts = answer.data
  yield* put(getWelcomeGiftsSuccess({ isGiftItem: !!promotionCode, gifts }))
  const [first] = gifts
  if (promotionCode && first) validateCallback?.(first)
}

function whyNoGifts({ status, message }: Failure) {
  if (status === 400) return message || 'Failed to get welcome gift'
  return status === 403 ? 'Feature disabled' : 'Error'
}

function* getTermsAction({ payload }: ReturnType<typeof getTerms>) {
  const { customerId, type, hideLoading, onSuccessCallback, onFailureCallback } = payload
  const isGiftTerm = !!type
  const { accessToken: token, primaryFormId } = yield* select(selectCrossSellState)
  const answer = yield* callGateway(() => service.getTerms(customerId, token, type), { overlay: !hideLoading })
  // The card's terms are the same for everybody. They are requested before the application has a number.
  if (isGiftTerm && (yield* isForNextApplicant(primaryFormId))) return
  if (answer.outcome !== 'good') {
    yield* put(getTermsFailure({ isGiftTerm, message: reasonOf(answer) }))
    return onFailureCallback?.()
  }
  yield* put(getTermsSuccess({ isGiftTerm, terms: answer.data }))
  onSuccessCallback?.(answer.data)
}

function* submitApplicationAction({ payload }: ReturnType<typeof submitCrossSellApplication>) {
  const { onSuccessCallback, onFailureCallback, ...choice } = payload
  const answer = yield* commit(() => service.submitApplication(choice), { checkOutcome: openContactFromAlert })
  if (answer.outcome === 'good') onSuccessCallback?.()
  else if (!answer.isShown) onFailureCallback?.()
}

/** Reports that the customer has skipped the products. The app doesn't wait for the answer. */
function* syncBundleInfoAction({ payload }: ReturnType<typeof syncBundleInfo>) {
  const { primaryRefNo, creditCardRefNo = null, creditCardOptEnable = null } = payload
  const { revolvingLoanRefNo = null, revolvingLoanEnable = null } = payload
  const report = { primaryRefNo, creditCardRefNo, creditCardOptEnable, revolvingLoanRefNo, revolvingLoanEnable }
  yield* callGateway(() => service.syncBundleInfo(report), { overlay: false })
}
