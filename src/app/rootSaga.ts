import { spawn } from 'typed-redux-saga'
import { rootBiometrySaga } from '@/account/biometry/biometrySaga'
import { deviceBindingSaga } from '@/account/deviceBinding/deviceBindingSaga'
import { rootNotificationSaga } from '@/account/inbox/notificationSaga'
import { rootRepaymentSaga } from '@/account/repayment/repaymentSaga'
import { rootOtpSaga } from '@/shared/otp/otpSaga'
import { passkeySaga } from '@/account/passkey/passkeySaga'
import { promptSaga } from '@/account/prompt/promptSaga'
import { rootZolvaSaga } from '@/account/zolvaSaga'
import { rootCustomerSaga } from '@/application/customer/customerSaga'
import { iAMSmartSaga } from '@/application/iamSmart/iAMSmartSaga'
import { identitySaga } from '@/application/idv/identitySaga'
import { retakeSaga } from '@/application/idv/retakeSaga'
import { savingSaga } from '@/application/saving/savingSaga'
import { resumeApplicationSaga } from '@/application/resume/resumeApplicationSaga'
import { rootCmsSaga } from '@/core/content/contentSaga'
import { rootLanguageSaga } from '@/core/language/languageSaga'
import { rootDistrictSaga, rootOptionSaga } from '@/core/reference/referenceSaga'
import { rootDocumentSaga } from '@/documents/link/documentSaga'
import { rootPalSaga } from '@/offer/approval/palSaga'
import { rootLoanConfirmationSaga } from '@/offer/branch/loanConfirmationSaga'
import { rootStlSaga } from '@/offer/online/stlSaga'
import { rootCrossSellSaga } from '@/referral/crossSell/crossSellSaga'
import { rootMgmSaga } from '@/referral/mgm/mgmSaga'

/** The sagas of all features. */
const sagas = [
  rootLanguageSaga,
  rootMgmSaga,
  rootDistrictSaga,
  rootCmsSaga,
  savingSaga,
  identitySaga,
  retakeSaga,
  rootOptionSaga,
  rootOtpSaga,
  rootCustomerSaga,
  rootZolvaSaga,
  rootStlSaga,
  rootPalSaga,
  rootLoanConfirmationSaga,
  rootBiometrySaga,
  rootNotificationSaga,
  rootDocumentSaga,
  rootCrossSellSaga,
  rootRepaymentSaga,
  iAMSmartSaga,
  deviceBindingSaga,
  passkeySaga,
  promptSaga,
  resumeApplicationSaga,
]

/** Starts all sagas of the app. An error in one doesn't stop the others. */
export function* rootSaga() {
  for (const saga of sagas) yield* spawn(saga)
}
