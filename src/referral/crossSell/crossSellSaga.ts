import { AxiosError } from 'axios'
import { call, put, select } from 'typed-redux-saga'
import { changeLoading } from '@/core/appSlice'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import { languageSelector } from '@/core/language/languageSlice'
import { onEvery } from '@/core/workflow'
import { CrossSellService } from './crossSellService'
import {
  accessTokenSelector,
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

export function* rootCrossSellSaga() {
  yield* onEvery(getCrossSellInfo, getCrossSellInfoAction)
  yield* onEvery(getWelcomeGifts, getWelcomeGiftsAction)
  yield* onEvery(getTerms, getTermsAction)
  yield* onEvery(submitCrossSellApplication, submitApplicationAction)
  yield* onEvery(syncBundleInfo, syncBundleInfoAction)
}

type Verdict = { status?: { status: number }; data?: unknown } | '' | null

/** Not every answer says inside how it went. */
function isGood(answer: Verdict) {
  if (!answer || Number(answer.status?.status) !== 200) return false
  const { resultStatus } = (answer.data ?? {}) as { resultStatus?: string | null }
  return (resultStatus ?? '0') === '0'
}

/** A refusal may come in the place of a list. */
function toList<Entry>(answer: Entry[]) {
  if (!Array.isArray(answer)) throw new Error('The lender gave no list')
  return answer
}

const messageOf = (error: unknown) => (error instanceof Error ? error.message : String(error))

/** What an applicant may have beside the loan. */
function* getCrossSellInfoAction({ payload }: ReturnType<typeof getCrossSellInfo>) {
  const { formId, customerId, onSuccessCallback, onFailureCallback } = payload
  yield* put(changeLoading(true))
  try {
    const { data: answer } = yield* call(service.getCrossSellInfo, formId, customerId)
    // Whoever comes after this applicant is not offered the same.
    if ((yield* select(selectCrossSellState)).primaryFormId !== formId) return
    if (!answer || !isGood(answer)) throw new Error('The lender refused to tell of further products')
    onSuccessCallback?.()
    yield* put(getCrossSellInfoSuccess(answer.data ?? undefined))
  } catch (error) {
    yield* put(getCrossSellInfoFailure(messageOf(error)))
    onFailureCallback?.()
  } finally {
    yield* put(changeLoading(false))
  }
}

function* getWelcomeGiftsAction({ payload }: ReturnType<typeof getWelcomeGifts>) {
  const { customerId, promotionCode, validateCallback } = payload
  yield* put(changeLoading(true))
  try {
    const { data } = yield* call(service.getWelcomeGifts, {
      customerId,
      promotionCode,
      accessToken: yield* select(accessTokenSelector),
      language: yield* select(languageSelector),
    })
    const gifts = toList(data)
    yield* put(getWelcomeGiftsSuccess({ isGiftItem: !!promotionCode, gifts }))
    const [first] = gifts
    if (promotionCode && first) validateCallback?.(first)
  } catch (error) {
    yield* put(getWelcomeGiftsFailure(whyNoGifts(error)))
  } finally {
    yield* put(changeLoading(false))
  }
}

function whyNoGifts(error: unknown) {
  const { status, data } = (error instanceof AxiosError && error.response) || {}
  if (status === 400) return (data as { message?: string } | undefined)?.message || 'Failed to get welcome gift'
  return status === 403 ? 'Feature disabled' : 'Error'
}

function* getTermsAction({ payload }: ReturnType<typeof getTerms>) {
  const { customerId, type, hideLoading, onSuccessCallback, onFailureCallback } = payload
  const isGiftTerm = !!type
  if (!hideLoading) yield* put(changeLoading(true))
  try {
    const token = yield* select(accessTokenSelector)
    const terms = toList((yield* call(service.getTerms, customerId, token, type)).data)
    yield* put(getTermsSuccess({ isGiftTerm, terms }))
    onSuccessCallback?.(terms)
  } catch (error) {
    yield* put(getTermsFailure({ isGiftTerm, message: messageOf(error) }))
    onFailureCallback?.()
  } finally {
    if (!hideLoading) yield* put(changeLoading(false))
  }
}

function* submitApplicationAction({ payload }: ReturnType<typeof submitCrossSellApplication>) {
  const { onSuccessCallback, onFailureCallback, ...choice } = payload
  yield* put(changeLoading(true))
  let isDone = false
  try {
    const { data: answer } = yield* call(service.submitApplication, choice)
    isDone = isGood(answer)
  } catch {
    // The client has reported it.
  } finally {
    yield* put(changeLoading(false))
  }
  if (isDone) onSuccessCallback?.()
  else onFailureCallback?.()
}

/** The customer has turned the products down. Nobody waits for it. */
function* syncBundleInfoAction({ payload }: ReturnType<typeof syncBundleInfo>) {
  const { primaryRefNo, creditCardRefNo = null, creditCardOptEnable = null } = payload
  const { revolvingLoanRefNo = null, revolvingLoanEnable = null } = payload
  try {
    yield* call(service.syncBundleInfo, {
      primaryRefNo,
      creditCardRefNo,
      creditCardOptEnable,
      revolvingLoanRefNo,
      revolvingLoanEnable,
    })
  } catch (error) {
    captureErrorWithExtraData(error)
  }
}
