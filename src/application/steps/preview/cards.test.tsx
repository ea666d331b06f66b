/** @jest-environment jsdom */
import { act, useState, type ComponentType } from 'react'
import { AppRegistry } from 'react-native'
import { Provider } from 'react-redux'
import { setFieldIsDirty } from '@/application/customer/customerSlice'
import { getIAMSmartFormInfoSuccess, updateIAMSmartFlowStatus } from '@/application/iamSmart/iAMSmartSlice'
import { store } from '@/core/store'
import * as forms from '@/core/tables/formNames'
import { formStore, RESET_FORM, UPDATE_FORM } from '@/forms/formStore'
import type { FormId } from '@/forms/formValues'
import { i18n } from '@/i18n/translator'
import { Employment, Expense, Loan, Residential } from './cards'
import { Declaration } from './Declaration'
import { ExistingInfoUpdate } from './ExistingInfoUpdate'
import { HKID } from './HKID'
import { getPreviewSections } from './sections'

// React expects this flag wherever `act` is used and logs warnings without it.
Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true })

/**
 * Set when `Preview` renders, so it can be called only after `beforeAll` has started the app.
 */
let show: (card: { Card: ComponentType }) => void

function Preview() {
  // The card is wrapped in an object because a state setter calls a bare function as an updater,
  // and a component is a function.
  const [{ Card }, setCard] = useState<{ Card?: ComponentType }>({})
  show = setCard
  return <Provider store={store}>{Card && <Card />}</Provider>
}

// The language is fixed first, since the expected texts are English. The app starts once and stays
// mounted; the tests only swap the card in it.
beforeAll(async () => {
  await i18n.changeLanguage('en')
  AppRegistry.registerComponent('Test', () => Preview)
  act(() => AppRegistry.runApplication('Test', { rootTag: document.body }))
})

/** Returns the labels and values of a card in their order, with "*" for each icon of iAM Smart. */
function read(Card: ComponentType, answers: Partial<Record<FormId, object>> = {}) {
  // The reset comes first, so that no answers of an earlier case remain. It covers the form store
  // only: what a test dispatches to `store` stays for the tests after it, which is why the order
  // of the tests matters. Leaving `act` applies the updates, so the page is ready to be read.
  act(() => {
    formStore.dispatch({ type: RESET_FORM })
    for (const [id, values] of Object.entries(answers)) {
      formStore.dispatch({ type: UPDATE_FORM, payload: { id: id as FormId, data: { values, errors: {} } } })
    }
    // A new object each time, so the state changes even if the same card is shown twice in a row.
    show({ Card })
  })
  // The icons must become "*" before the tags are removed, or they would vanish with them.
  const marked = document.body.innerHTML.replace(/<svg[^>]*data-testid="iam-smart".*?<\/svg>/g, '*')
  // Each tag becomes a space rather than nothing, which keeps neighbouring texts apart; runs of
  // spaces then shrink to one. A label "Loan" and a value "HK$ 0" in separate elements read "Loan
  // HK$ 0".
  return marked
    .replace(/<[^>]+>/g, ' ')
    .replace(/\s+/g, ' ')
    .trim()
}

/**
 * Shared by both address cases. The second one saves floor '9' beside the working copy with floor
 * '8', so the floor tells which form was used.
 */
const home = { flatOrRoom: 'A', floor: '8', estateOrGarden: 'Banyan Building' }
/**
 * Amounts occur both as text and as numbers. The declaration case without answers still expects
 * the promise, which needs a stored 'N', so a reset form is not necessarily an empty one.
 */
const cases: [name: string, Card: ComponentType, answers: Partial<Record<FormId, object>>, text: string | RegExp][] = [
  [
    'typed months',
    Loan,
    { [forms.LOAN_FORM]: { loanAmount: '3000000', repayTenor: 'other', othersTenor: '48' } },
    'Loan Amount Required HK$ 3,000,000 Repayment Terms 48 Months',
  ],
  [
    'chosen months instead of typed ones',
    Loan,
    { [forms.LOAN_FORM]: { loanAmount: 50_000, repayTenor: '24', othersTenor: '48' } },
    /24 Months$/,
  ],
  ['no expenses', Expense, {}, 'Other Loan Repayments HK$ 0 Monthly Essential Living Expenses HK$ 0'],
  [
    'no employer of a retired applicant',
    Employment,
    { [forms.OCCUPATION_FORM]: { employmentStatus: 'retired' }, [forms.EMPLOYMENT_FORM]: { companyName: 'Old' } },
    'Employment Status Retired Monthly Income HK$ 0',
  ],
  [
    'the home address from its working copy',
    Residential,
    { [forms.RESIDENTIAL_FORM_TEMP]: home },
    /A, 8\/F, BANYAN BUILDING/,
  ],
  [
    'the saved home address instead of its working copy',
    Residential,
    { [forms.RESIDENTIAL_FORM_TEMP]: home, [forms.RESIDENTIAL_FORM]: { ...home, floor: '9' } },
    /A, 9\/F, BANYAN BUILDING/,
  ],
  ['no relationship with the lender', Declaration, {}, /subsidiary\? No Neither I nor any of my relatives/],
  [
    'relatives at the lender',
    Declaration,
    {
      [forms.DECLARATION_FORM]: {
        formerEmployee: 'staff',
        anyRelatives: 'Y',
        relatives: [{ name: 'CHAN TAI MAN', type: 'Parents' }],
      },
    },
    /subsidiary\? Former Employee Name of related employees CHAN TAI MAN Relationship Parents$/,
  ],
]
// A string must equal the whole text of the card, while a pattern may match a part of it.
test.each(cases)('the preview shows %s', (_name, Card, answers, text) => {
  expect(read(Card, answers)).toEqual(typeof text === 'string' ? text : expect.stringMatching(text))
})

test('an existing customer sees only the changed details, in a fixed order', () => {
  // Read before anything is marked as changed, so this is the remark alone. Its length later
  // serves to cut it off.
  const remark = read(ExistingInfoUpdate)
  expect(remark).toMatch(/^Please click the .*occupation$/)
  // Dispatched in reverse, to show that the order on the screen does not follow the order of the
  // changes.
  act(() => [2, 0].forEach(part => store.dispatch(setFieldIsDirty(part))))
  const text = read(ExistingInfoUpdate, { [forms.MARITAL_FORM]: { maritalStatus: 'married' } })
  // "Marital Status" appears twice: once as the heading of the block and once as the label of the
  // answer.
  expect(text.slice(remark.length)).toMatch(/^ Marital Status Marital Status Married Occupation/)
  expect(text).not.toContain('Residential')
})

test('values from iAM Smart are marked unless they were changed', () => {
  // The dates here and in the form differ in their separators, yet the date of birth must keep its
  // mark. The Chinese name must lose its mark, as its flag says that it was changed.
  const profile = { englishGivenName: 'YAN YAN', chineseGivenName: '欣欣', dob: '1995-04-20', gender: 'F' }
  act(() => {
    store.dispatch(updateIAMSmartFlowStatus(true))
    store.dispatch(getIAMSmartFormInfoSuccess({ ...profile, isChineseNameChanged: true }))
  })
  // Has no card number and no resident status: the first reads "N/A", the second falls back to
  // "No", and neither has a mark.
  const person = { englishSurname: 'POON', englishGivenName: 'YAN YAN', chineseGivenName: '欣', gender: 'F' }
  expect(read(HKID, { [forms.HKID_FORM]: { ...person, dob: '1995/04/20' } })).toBe(
    'English Name POON, YAN YAN * Chinese Name 欣 Date of Birth 1995/04/20 * HKID Card No. N/A ' +
      'Gender Female * Hong Kong Permanent Resident No',
  )
})

/**
 * A visitor with every flag off; each case overrides only what it names. A referred existing
 * customer still gets no `mgm`, and being an account holder outweighs being an existing customer.
 */
const newCustomer = { isAccountHolder: false, isExistingCustomer: false, isReferred: false, hasPromotions: false }
test.each([
  [{}, 'contact loan hkid personal expense residential employment tnc'],
  [
    { isReferred: true, hasPromotions: true },
    'mgm contact loan hkid personal promotions expense residential employment tnc',
  ],
  [{ isExistingCustomer: true, isReferred: true }, 'contact loan hkid expense updateExistingInfo tnc'],
  [
    { isExistingCustomer: true, isAccountHolder: true, hasPromotions: true },
    'contact loan hkid promotions expense tnc',
  ],
])('for %j the preview has the sections %s', (applicant, sections) => {
  expect(getPreviewSections({ ...newCustomer, ...applicant }).join(' ')).toBe(sections)
})
