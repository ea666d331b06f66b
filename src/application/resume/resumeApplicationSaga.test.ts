/*
 * Checks how the lender's settings for resuming end up in the store: a case may replace the
 * gateway's answer, then the saga runs to its end and the slice is read.
 */
import { changeAnswers } from '@/core/content/testing/gatewaySetup'
import { runRootSaga, store } from '@/core/store'
import { getResumeExpiryDaysAction } from './resumeApplicationSaga'

const DAYS = 'RESUME_APP_EXPIRE_DURATION_IN_DAY'
const SWITCH = 'ENABLE_RESUME_APP_FLOW'

// Missing days become 0, and the switch counts in upper or lower case. After a refusal, even a row
// with 'true' leaves resuming off.
test.each([
  ['the usual answer', undefined, 30, true],
  ['a status as text', { status: { status: '200' }, data: [{ key: SWITCH, val1: 'TRUE' }] }, 0, true],
  ['no switch', { status: { status: 200 }, data: [{ key: DAYS, val1: '14' }] }, 14, false],
  ['a refusal', { status: { status: 500 }, data: [{ key: SWITCH, val1: 'true' }] }, 0, false],
  ['no list', { status: { status: 200 }, data: null }, 0, false],
])('the settings for resuming are read from %s', async (_name, body, days, isEnabled) => {
  if (body) changeAnswers({ body }, 'api/common/sysconfig/RESUME_APPLICATION')
  await runRootSaga(getResumeExpiryDaysAction).toPromise()
  expect(store.getState().resumeApplication).toMatchObject({ resumeExpiryDays: days, isResumeAppEnabled: isEnabled })
})
