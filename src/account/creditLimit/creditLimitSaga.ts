import { put } from 'typed-redux-saga'
import { commitForStaffReview } from '@/account/changes/commitForStaffReview'
import { closeFormPopup } from '@/account/changes/useCloseWhenReopened'
import { showFormResult } from '@/account/changes/showFormResult'
import { increaseCreditLimit, increaseCreditLimitFailure, increaseCreditLimitSuccess } from '@/account/zolvaSlice'
import { showFailure } from '@/core/callGateway'
import { ROUTES } from '@/core/tables/routes'
import { onLeading } from '@/core/sagaWatchers'
import { CreditLimitService } from './creditLimitService'

/** Handles the redux action that requests a higher credit limit from the lender. */
export function* creditLimitSaga() {
  yield* onLeading(increaseCreditLimit, increaseCreditLimitAction)
}

function* increaseCreditLimitAction({ payload }: ReturnType<typeof increaseCreditLimit>) {
  const answer = yield* commitForStaffReview(token => CreditLimitService.increase(payload.increaseCreditInfo, token))
  if (answer.outcome !== 'good') {
    yield* put(increaseCreditLimitFailure())
    // The popup closes, because its button would send the request again.
    if (answer.outcome === 'lost') closeFormPopup(ROUTES.IncreaseCreditLimit)
    return showFailure(answer)
  }
  yield* put(increaseCreditLimitSuccess(answer.data))
  showFormResult(ROUTES.IncreaseCreditLimit, ROUTES.IncreaseCreditSuc)
}
