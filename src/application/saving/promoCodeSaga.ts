import { call, put, race, take } from 'typed-redux-saga'
import { IdvService } from '@/application/idv/idvService'
import {
  getAvailablePromoCodeFailure,
  getAvailablePromoCodeSuccess,
  resetIdvState,
  validatePromoCodeFailure,
  validatePromoCodeSuccess,
  type validatePromoCode,
} from '@/application/idv/idvSlice'
import { changeLoading } from '@/core/appSlice'

/** Whether the application has a step for promotion codes. */
export function* getAvailablePromoCodeAction() {
  try {
    const { data: reply } = yield* call(IdvService().getAvailablePromoCode)
    yield* put(getAvailablePromoCodeSuccess(reply.data.resultStatus))
  } catch {
    yield* put(getAvailablePromoCodeFailure())
  }
}

export function* validatePromoCodeAction({ payload }: ReturnType<typeof validatePromoCode>) {
  yield* put(changeLoading(true))
  try {
    const { answer } = yield* race({
      answer: call(IdvService().validatePromoCode, payload.promoCode),
      isLeft: take(resetIdvState),
    })
    // Whoever has left the application meanwhile is not led on in it.
    if (!answer) return
    const { data: reply } = answer
    yield* put(validatePromoCodeSuccess(reply.data))
    if (reply.data.resultStatus === 'valid') payload.successCallback?.()
  } catch {
    yield* put(validatePromoCodeFailure())
  } finally {
    yield* put(changeLoading(false))
  }
}
