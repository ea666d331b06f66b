import { spawn } from 'typed-redux-saga'
import { rootBiometrySaga } from '@/account/biometry/biometrySaga'
import { rootNotificationSaga } from '@/account/inbox/notificationSaga'
import { rootOtpSaga } from '@/account/otp/otpSaga'
import { passkeySaga } from '@/account/passkey/passkeySaga'
import { rootZolvaSaga } from '@/account/session/zolvaSaga'
import { iAMSmartSaga } from '@/application/iamSmart/iAMSmartSaga'
import { resumeApplicationSaga } from '@/application/resume/resumeApplicationSaga'
import { rootCmsSaga } from '@/core/content/contentSaga'
import { rootLanguageSaga } from '@/core/language/languageSaga'
import { rootDistrictSaga, rootOptionSaga } from '@/core/reference/referenceSaga'

const workflows = [
  rootLanguageSaga,
  rootDistrictSaga,
  rootCmsSaga,
  rootOptionSaga,
  rootOtpSaga,
  rootZolvaSaga,
  rootBiometrySaga,
  rootNotificationSaga,
  iAMSmartSaga,
  passkeySaga,
  resumeApplicationSaga,
]

/** Each workflow stands alone, so that a fault in one leaves the others listening. */
export function* rootSaga() {
  for (const workflow of workflows) yield* spawn(workflow)
}
