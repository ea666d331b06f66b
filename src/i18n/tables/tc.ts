/*
 * Gathers the Traditional Chinese tables into one object, which the translator searches while the
 * language is 'tc', the language the app starts in. The first part of a key picks the table and
 * the rest is the path inside it: 'swa:whats_new' leads to `tc.swa.whats_new`. The imports are
 * static, so all texts are in memory before the first lookup, and a language change can take
 * effect at once without loading anything.
 */
import { accountConfirmed } from './accountConfirmed.tc'
import { accountSettings } from './accountSettings.tc'
import { approvalLoan } from './approvalLoan.tc'
import { appUsage } from './appUsage.tc'
import { autoPayDocumentSubmission } from './autoPayDocumentSubmission.tc'
import { autoPayService } from './autoPayService.tc'
import { biometric } from './biometric.tc'
import { changeLoanRequest } from './changeLoanRequest.tc'
import { changePassword } from './changePassword.tc'
import { common } from './common.tc'
import { contactUs } from './contactUs.tc'
import { crossSell } from './crossSell.tc'
import { declaration } from './declaration.tc'
import { deviceBinding } from './deviceBinding.tc'
import { documentSubmission } from './documentSubmission.tc'
import { drawerMenu } from './drawerMenu.tc'
import { employmentInfo } from './employmentInfo.tc'
import { expense } from './expense.tc'
import { forgotPassword } from './forgotPassword.tc'
import { forgotUsername } from './forgotUsername.tc'
import { fundTransfer } from './fundTransfer.tc'
import { hkidVerification } from './hkidVerification.tc'
import { iAMSmart } from './iAMSmart.tc'
import { increaseCreditLimit } from './increaseCreditLimit.tc'
import { loanApplicationThankYou } from './loanApplicationThankYou.tc'
import { loanConfirmation } from './loanConfirmation.tc'
import { loanDeclaration } from './loanDeclaration.tc'
import { loanInformation } from './loanInformation.tc'
import { loanOffer } from './loanOffer.tc'
import { loanRequest } from './loanRequest.tc'
import { mgm } from './mgm.tc'
import { mobileVerification } from './mobileVerification.tc'
import { notification } from './notification.tc'
import { occupation } from './occupation.tc'
import { onboarding } from './onboarding.tc'
import { passkey } from './passkey.tc'
import { personalInfo } from './personalInfo.tc'
import { preview } from './preview.tc'
import { promotions } from './promotions.tc'
import { reopenSuspendedAccount } from './reopenSuspendedAccount.tc'
import { repayment } from './repayment.tc'
import { resetPassword } from './resetPassword.tc'
import { residential } from './residential.tc'
import { resumeApplication } from './resumeApplication.tc'
import { revolvingLoan } from './revolvingLoan.tc'
import { submittedProofSuc } from './submittedProofSuc.tc'
import { swa } from './swa.tc'
import { zolva } from './zolva.tc'
import { zolvaHome } from './zolvaHome.tc'
import { zolvaResidential } from './zolvaResidential.tc'

/**
 * Each property name is the namespace that keys use, so renaming one here makes its keys return
 * their bare paths in Chinese. The compiler doesn't notice this, because `TextKey` is derived from
 * the English tables and the lookup works on plain strings. A new namespace therefore has to be
 * added here as well as in English; there is no fallback between languages. `common` also serves
 * the keys that name no namespace. The order of the properties has no effect, as tables are found
 * by name.
 */
export const tc = {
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
