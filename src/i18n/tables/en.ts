import { accountConfirmed } from './accountConfirmed.en'
import { accountSettings } from './accountSettings.en'
import { approvalLoan } from './approvalLoan.en'
import { appUsage } from './appUsage.en'
import { autoPayDocumentSubmission } from './autoPayDocumentSubmission.en'
import { autoPayService } from './autoPayService.en'
import { biometric } from './biometric.en'
import { changeLoanRequest } from './changeLoanRequest.en'
import { changePassword } from './changePassword.en'
import { common } from './common.en'
import { contactUs } from './contactUs.en'
import { crossSell } from './crossSell.en'
import { declaration } from './declaration.en'
import { deviceBinding } from './deviceBinding.en'
import { documentSubmission } from './documentSubmission.en'
import { drawerMenu } from './drawerMenu.en'
import { employmentInfo } from './employmentInfo.en'
import { expense } from './expense.en'
import { forgotPassword } from './forgotPassword.en'
import { forgotUsername } from './forgotUsername.en'
import { fundTransfer } from './fundTransfer.en'
import { hkidVerification } from './hkidVerification.en'
import { iAMSmart } from './iAMSmart.en'
import { increaseCreditLimit } from './increaseCreditLimit.en'
import { loanApplicationThankYou } from './loanApplicationThankYou.en'
import { loanConfirmation } from './loanConfirmation.en'
import { loanDeclaration } from './loanDeclaration.en'
import { loanInformation } from './loanInformation.en'
import { loanOffer } from './loanOffer.en'
import { loanRequest } from './loanRequest.en'
import { mgm } from './mgm.en'
import { mobileVerification } from './mobileVerification.en'
import { notification } from './notification.en'
import { occupation } from './occupation.en'
import { onboarding } from './onboarding.en'
import { passkey } from './passkey.en'
import { personalInfo } from './personalInfo.en'
import { preview } from './preview.en'
import { promotions } from './promotions.en'
import { reopenSuspendedAccount } from './reopenSuspendedAccount.en'
import { repayment } from './repayment.en'
import { resetPassword } from './resetPassword.en'
import { residential } from './residential.en'
import { resumeApplication } from './resumeApplication.en'
import { revolvingLoan } from './revolvingLoan.en'
import { submittedProofSuc } from './submittedProofSuc.en'
import { swa } from './swa.en'
import { zolva } from './zolva.en'
import { zolvaHome } from './zolvaHome.en'
import { zolvaResidential } from './zolvaResidential.en'

export const en = {
  onboarding,
  appUsage,
  common,
  contactUs,
  mobileVerification,
  swa,
  loanRequest,
  residential,
  promotions,
  personalInfo,
  employmentInfo,
  expense,
  declaration,
  occupation,
  preview,
  hkidVerification,
  loanOffer,
  zolva,
  zolvaHome,
  accountSettings,
  changeLoanRequest,
  loanConfirmation,
  loanInformation,
  accountConfirmed,
  loanDeclaration,
  documentSubmission,
  resetPassword,
  changePassword,
  zolvaResidential,
  loanApplicationThankYou,
  autoPayService,
  autoPayDocumentSubmission,
  revolvingLoan,
  fundTransfer,
  submittedProofSuc,
  drawerMenu,
  increaseCreditLimit,
  approvalLoan,
  forgotPassword,
  biometric,
  reopenSuspendedAccount,
  forgotUsername,
  mgm,
  notification,
  crossSell,
  repayment,
  iAMSmart,
  deviceBinding,
  passkey,
  resumeApplication,
}
