// Plain JavaScript, because the build reads it too.

/**
 * The parts of the lender's web site that the app opens itself, below the language of their pages: what `linkRules`
 * recognises, and all that Android asks the app for.
 */
exports.WEB_PATHS = /** @type {const} */ ({
  retakeIdv: 'retake-idv/',
  documents: 'document/submit/',
  ownReferral: 'mgm/view-code',
  referral: 'mgm/',
  loanOffer: 'loan-offer/',
  loansConfirmation: 'loans-confirmation/',
  onlineConfirmation: 'online-confirmation/',
  prioritisedApproval: 'prioritised-approval/',
  preApproval: 'pre-approval-loans/',
  application: 'swiftapply1',
  tutorial: 'swift-apply',
  welcomeOffer: 'loans/welcome-offer',
  due: 'zolva/due',
  detail: 'zolva/detail',
  notification: 'notification',
  iamSmart: 'iamsmart',
  resume: 'ResumeApplication/hash=',
})
