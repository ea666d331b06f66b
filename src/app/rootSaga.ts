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

/** One for each domain. */
const workflows = [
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

/** Each workflow stands alone, so that a fault in one leaves the others listening. */
export function* rootSaga() {
  for (const workflow of workflows) yield* spawn(workflow)
}
