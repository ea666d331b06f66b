/*
 * Checks that the English and Chinese text tables fit each other and cover the codes that keys are
 * built from. `texts` flattens both into maps from a dotted path to a text as the module loads,
 * and the tests compare these maps. The texts are kept as JSON, so that a list can be compared
 * like a single text.
 */
import { resources } from './translator'

/** Returns each text of a table with its path. A list counts as one text. */
const texts = (table: object, path = ''): [string, string][] =>
  Object.entries(table).flatMap(([name, value]) =>
    typeof value === 'object' && !Array.isArray(value)
      ? texts(value, `${path}${name}.`)
      : [[path + name, JSON.stringify(value)]],
  )
/**
 * For example, `{ mgm: { title: 'A' } }` becomes the path `mgm.title` with the value `"A"`, quotes
 * included.
 */
const en = new Map(texts(resources.en))
const tc = new Map(texts(resources.tc))
/**
 * Keys of just one language are left to the test of the keys, so they don't fail the one of the
 * placeholders as well.
 */
const shared = [...en.keys()].filter(key => tc.has(key))

/** The app builds these keys from codes of the lender, so the compiler doesn't notice if one is missing. */
const BY_CODE = {
  'common.ALERTCODE':
    '1101 1201 1301 1302 1401 1402 2101 2102 2103 2201 2202 2203 2301 2302 2303 2304 2401 2501 2601 2602 2701 2702 ' +
    '2703 2704 2705 2801 2802 2803 2901 2903 3101 4101 4201 4202 5101 5102 5103 5104 5201 5202 5203 5204 5206 5207 ' +
    '5208 5209 5210 5301 5302 5303 5401 5402 5403 5404 5406 5407 5408 5409 5410 5501 5502 5503 5504 5506 5508 5509 ' +
    '5510 5601 5602 5603 5604 5605 5606 5607 5608 5609 5610 6101 6102 6103 6104 6105 6201 6202 9000 21001 21002 ' +
    '21003 21004 21005 21201 21202 21203 21204 21301 21302 21401 21402 21403 21404 21501 21502 21601 21602 21603 ' +
    '21604 21606 21607 21701 21801 21901 22001 22002 22003 22101 22102 22103 22606',
  'mgm.failure': '1101 1102',
  'repayment.repayment_methods': 'AP CA CQ AP_SWAP',
  'repayment.loan_account_info': 'NORMAL OVERDUE SUSPENDED',
  ...Object.fromEntries(
    ['processing', 'loan_offer', 'loan_confirmation', 'waiting_for_db', 'retake_idv', 'after_db']
      .concat('loan_cancelled', 'loan_rejected')
      .map(status => [`swa.status.${status}.popup`, 'title message_no_follower primary_btn_label']),
  ),
}

// 'mgm.failure' with '1101 1102' gives `mgm.failure.1101` and `mgm.failure.1102`. The codes are
// split at single spaces, so a line of a long list must end in one, or two codes would merge. Just
// English is searched, since the next test finds keys that Chinese lacks.
test('every code of the lender has a text', () => {
  const keys = Object.entries(BY_CODE).flatMap(([place, codes]) => codes.split(' ').map(code => `${place}.${code}`))
  expect(keys.filter(key => !en.has(key))).toEqual([])
})

test('both languages have the same keys, except for a few that are never used', () => {
  // The list is exact: a new key in one language fails, and so does an entry here whose key has
  // been removed or translated. Sorting puts capitals before small letters.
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

test('both languages have the same placeholders and tags', () => {
  // Sorted, because the languages may put the same marks in a different order. Repeats still
  // count, so a placeholder used twice in one language must be used twice in the other.
  const marks = (text = '') =>
    text
      .match(/\{\{\w+\}\}|<\/?\d+>/g)
      ?.sort()
      .join() ?? ''
  expect(shared.filter(key => marks(en.get(key)) !== marks(tc.get(key)))).toEqual([])
})

test('only texts that must show nothing are empty', () => {
  // The values are JSON, so an empty text is a pair of quotes.
  const empty = [...en, ...tc].filter(([, text]) => text === '""').map(([key]) => key)
  // The set merges keys that are empty in both languages. The order is that of the tables with
  // English first, and the expected list must follow it.
  expect([...new Set(empty)]).toEqual([
    'swa.tut_step0',
    'repayment.repayment_qr_info.SEVEN_ELEVEN_save_image_description0',
    'resumeApplication.title',
  ])
})

test('the "other" bank has the same name in both forms', () => {
  expect(resources.en.autoPayService.other).toBe(resources.en.loanOffer.other)
  expect(resources.tc.autoPayService.other).toBe(resources.tc.loanOffer.other)
})
