import { put } from 'typed-redux-saga'
import { commitRequest } from '@/account/changes/commitRequest'
import { closeQuestionOf } from '@/account/changes/onlyOne'
import { showResult } from '@/account/changes/showResult'
import { increaseCreditLimit, increaseCreditLimitFailure, increaseCreditLimitSuccess } from '@/account/zolvaSlice'
import { showFailure } from '@/core/callGateway'
import { ROUTES } from '@/core/tables/routes'
import { onLeading } from '@/core/sagaWatchers'
import { CreditLimitService } from './creditLimitService'

export function* creditLimitSaga() {
  yield* onLeading(increaseCreditLimit, increaseCreditLimitAction)
}

function* increaseCreditLimitAction({ payload }: ReturnType<typeof increaseCreditLimit>) {
  const answer = yield* commitRequest(token => CreditLimitService.increase(payload.increaseCreditInfo, token))
  if (answer.outcome !== 'good') {
    yield* put(increaseCreditLimitFailure())
    // Its button would send it again.
    if (answer.outcome === 'lost') closeQuestionOf(ROUTES.IncreaseCreditLimit)
    return showFailure(answer)
  }
  yield* put(increaseCreditLimitSuccess(answer.data))
  showResult(ROUTES.IncreaseCreditLimit, ROUTES.IncreaseCreditSuc)
}
