import { call, put } from 'typed-redux-saga'
import { onEvery } from '@/core/workflow'
import { ResumeApplicationService } from './resumeApplicationService'
import { getResumeExpiryDays, updateIsResumeAppEnabled, updateResumeExpiryDays } from './resumeApplicationSlice'

export function* resumeApplicationSaga() {
  yield* onEvery(getResumeExpiryDays, getResumeExpiryDaysAction)
}

/** Whether an unfinished application can be resumed, and for how long. Without an answer it can't. */
export function* getResumeExpiryDaysAction() {
  let days = 0
  let isEnabled = false
  try {
    const { status, data: rows } = yield* call(ResumeApplicationService.getResumeExpiryDays)
    if (Number(status.status) === 200) {
      const valueOf = (name: string) => rows.find(({ key }) => key === name)?.val1
      days = parseInt(valueOf('RESUME_APP_EXPIRE_DURATION_IN_DAY') ?? '', 10) || 0
      isEnabled = valueOf('ENABLE_RESUME_APP_FLOW')?.toLowerCase() === 'true'
    }
  } catch {
    // The values above hold.
  }
  yield* put(updateResumeExpiryDays(days))
  yield* put(updateIsResumeAppEnabled(isEnabled))
}
