/** The paths that links lead to. `linking.ts` maps them to screens. */
export const HomePath = 'tallyra://swa/HomeScreen/:popupMessage'
export const TnCPath = 'tallyra://swa/TnC'
export const iAMSmartPath = 'tallyra://swa/HkidSelection'
export const UserProfilePath = 'tallyra://swa/HKIDInfo'
export const ResumeApplicationPath = 'tallyra://swa/VerifyInfoResumeApplication'
export const DocumentSubmissionPath = 'tallyra://swa/document/submit/:submissionNo'
export const LoanOfferPath = 'tallyra://swa/LoanOffer/LoginLoanOffer'
export const ReceiveLoanOfferPath = 'tallyra://swa/LoanOffer/ReceiveLoanOffer'
export const LoanConfirmationPath = 'tallyra://swa/LoanConfirmation/SearchOldLoanRecord/:loanAccountNo'
export const ApprovalLoanPath = 'tallyra://swa/ApprovalLoan/:referenceNumber'
export const WebViewPath = 'tallyra://swa/webview/:page'
export const MgmPath = 'tallyra://swa/MGMProgram'
export const zolvaLoginPath = 'tallyra://zolva/login/:routeAfterLogin'
export const zolvaAccountDetailPath = 'tallyra://zolva/detail'
export const zolvaAccountDetailPathWithLoanAccountNo = 'tallyra://zolva/detail/:loanAccountNo'

/** Replaces the parameter at the end of a path with this value. */
export const fillLinkPath = (path: string, value: string) => path.replace(/:\w+$/, () => encodeURIComponent(value))
