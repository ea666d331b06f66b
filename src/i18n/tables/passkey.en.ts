import { HOTLINE_SPACED } from './lender'

export const passkey = {
  title: 'Passkey Binding',
  setupFail: 'Passkey has not been set up successfully',
  setupSuccess: 'Passkey has been set up successfully',
  infoNotMatch: 'Information not match',
  infoNotMatchDesc: `The information you entered is incorrect. Please re-enter. If you need any assistance, please call our Customer Service Hotline at ${HOTLINE_SPACED}.`,
  setupNow: 'Set Up Now',
  notNow: 'Not Now',
  continueBinding: 'Continue With Binding',
  skipAndRemind: 'SKIP AND REMIND ME IN 30 DAYS',
  skipBindingQuestion: 'SKIP PASSKEY CREATION?',
  skipBindingRecommend: `Setting up a passkey ensures a faster, safer login next time. If you need any assistance, please call our Customer Service Hotline at ${HOTLINE_SPACED}.`,
  skipBindingRecommendFurther: `However, if your registered mobile number is no longer in use, please contact our Customer Service Hotline at ${HOTLINE_SPACED}.`,
  setupPasskey: 'Set Up Passkey',
  setupPasskeyLineBreak: 'Set Up\nPasskey',
  passkeyCreation: 'Passkey Creation',
  setupSecureAccess: 'Set up secure device access',
  setupSecureAccessDesc:
    'Set a passkey for fast, safe logins with fingerprint or Face ID. Avoid shared devices to protect your account.',
  binding: 'We need your information for binding.',
  feature: {
    one: 'Log in quickly with biometrics.',
    two: 'Enhanced security with phishing-resistant technology.',
    three: 'No need to remember passwords, reducing login issues.',
  },
}
