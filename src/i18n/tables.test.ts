import { resources } from './translator'

/** Every text of a table by its path. A list counts as one. */
const texts = (table: object, path = ''): [string, string][] =>
  Object.entries(table).flatMap(([name, value]) =>
    typeof value === 'object' && !Array.isArray(value)
      ? texts(value, `${path}${name}.`)
      : [[path + name, JSON.stringify(value)]],
  )
const en = new Map(texts(resources.en))
const tc = new Map(texts(resources.tc))
const shared = [...en.keys()].filter(key => tc.has(key))

/** A screen may compose a key from a code, so the compiler can't miss one that is gone. */
const fewest = {
  onboarding: 11,
  appUsage: 5,
  common: 434,
  contactUs: 14,
  mobileVerification: 36,
  swa: 127,
  loanRequest: 12,
  residential: 32,
  promotions: 4,
  personalInfo: 31,
  employmentInfo: 23,
  expense: 8,
  declaration: 21,
  occupation: 24,
  preview: 17,
  hkidVerification: 14,
  loanOffer: 36,
  zolva: 159,
  zolvaHome: 24,
  accountSettings: 9,
  changeLoanRequest: 18,
  loanConfirmation: 21,
  loanInformation: 53,
  accountConfirmed: 2,
  loanDeclaration: 2,
  documentSubmission: 74,
  resetPassword: 16,
  changePassword: 18,
  zolvaResidential: 25,
  loanApplicationThankYou: 4,
  autoPayService: 27,
  autoPayDocumentSubmission: 21,
  revolvingLoan: 43,
  fundTransfer: 22,
  submittedProofSuc: 6,
  drawerMenu: 42,
  increaseCreditLimit: 24,
  approvalLoan: 55,
  forgotPassword: 22,
  biometric: 21,
  reopenSuspendedAccount: 8,
  forgotUsername: 22,
  mgm: 45,
  notification: 8,
  crossSell: 39,
  repayment: 98,
  iAMSmart: 10,
  deviceBinding: 8,
  passkey: 21,
  resumeApplication: 66,
}

test('no text is lost', () => {
  const missing = Object.entries(fewest).filter(([ns, count]) => {
    const left = [...en.keys()].filter(key => key.startsWith(`${ns}.`)).length
    return left < count
  })
  expect(missing).toEqual([])
})

test('both languages have the same keys, apart from a few that nothing reads in the other', () => {
  expect([...en.keys()].filter(key => !tc.has(key)).sort()).toEqual([
    'autoPayDocumentSubmission.uploaded',
    'common.COMMON_FORM.FIELD_LABEL.PREAPPRREFNUMBER',
    'common.COMMON_FORM.FIELD_LABEL.room',
    'forgotPassword.date_of_birth_field',
    'repayment.account_status.AP',
    'repayment.account_status.AP_SWAP',
    'repayment.account_status.CA',
    'repayment.account_status.CQ',
  ])
  expect([...tc.keys()].filter(key => !en.has(key)).sort()).toEqual([
    'autoPayDocumentSubmission.filed_x_uploaded',
    'forgotPassword.date_of_birth_filed',
    'resetPassword.password_6_30-30',
  ])
})

test('both languages have the same placeholders and numbered parts', () => {
  const marks = (text = '') =>
    text
      .match(/\{\{\w+\}\}|<\/?\d+>/g)
      ?.sort()
      .join() ?? ''
  expect(shared.filter(key => marks(en.get(key)) !== marks(tc.get(key)))).toEqual([])
})

test('a text is empty only where nothing is to be shown', () => {
  const empty = [...en, ...tc].filter(([, text]) => text === '""').map(([key]) => key)
  expect([...new Set(empty)]).toEqual([
    'swa.tut_step0',
    'repayment.repayment_qr_info.SEVEN_ELEVEN_save_image_description0',
    'resumeApplication.title',
  ])
})

test('forms know the "other" bank by its name', () => {
  expect(resources.en.autoPayService.other).toBe(resources.en.loanOffer.other)
  expect(resources.tc.autoPayService.other).toBe(resources.tc.loanOffer.other)
})
