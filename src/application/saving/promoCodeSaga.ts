import { call, put, race, take } from 'typed-redux-saga'
import {
  getAvailablePromoCodeFailure,
  getAvailablePromoCodeSuccess,
  resetIdvState,
  validatePromoCodeFailure,
  validatePromoCodeSuccess,
  type validatePromoCode,
} from '@/application/idvSlice'
import { callGateway, showFailure } from '@/core/callGateway'
import { trackCurrentScreen } from '@/core/navigation'
import { SavingService } from './savingService'

/**
 * Asks the lender whether it has promotions, and stores the answer. Without promotions, the application has no step for
 * promotion codes. If the request fails, the last answer stays.
 */
export function* getAvailablePromoCodeAction() {
  const answer = yield* callGateway(SavingService.getAvailablePromoCode, { overlay: false })
  if (answer.outcome === 'good') yield* put(getAvailablePromoCodeSuccess(!!answer.data.resultStatus))
  else yield* put(getAvailablePromoCodeFailure())
}

/**
 * Checks a promotion code with the lender, and stores the result. Calls `successCallback` if the code is valid and the
 * applicant is still on the same screen. If the request fails, an alert shows it. The answer is ignored if the
 * applicant has left the application.
 */
export function* validatePromoCodeAction({ payload }: ReturnType<typeof validatePromoCode>) {
  const isHere = trackCurrentScreen()
  const { answer } = yield* race({
    answer: call(() => callGateway(() => SavingService.validatePromoCode(payload.promoCode))),
    isLeft: take(resetIdvState),
  })
  // The applicant has left the application.
  if (!answer) return
  if (answer.outcome !== 'good') {
    yield* put(validatePromoCodeFailure())
    return showFailure(answer)
  }
  yield* put(validatePromoCodeSuccess(answer.data))
  if (answer.data.resultStatus === 'valid' && isHere()) payload.successCallback?.()
}
