// Plain JavaScript, because the build reads it too.

/**
 * The beginnings of the paths on the lender's website that open in the app. They follow the language: "/", "/tc/" or
 * "/en/". `linkRules` finds the screen for each, and the Android build registers them as links to the app.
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
