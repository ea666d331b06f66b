import { render, getAllViews } from '@/platform/testing/renderer'
import { controlTextFieldByLabel, type TextFieldControl, type TypingPace } from '@/platform/testing/textFields'
import { createElement, useState, type ComponentType } from 'react'
import { Provider } from 'react-redux'
import { ZolvaResidentialAddressForm } from '@/account/residence/ZolvaResidentialAddressForm'
import { HKIDInfoForm } from '@/application/steps/identityCard/HKIDInfoForm'
import { EmploymentForm } from '@/application/steps/occupation/EmploymentForm'
import { MGMForm } from '@/application/steps/referral/MGMForm'
import { ResidentialForm } from '@/application/steps/residential/ResidentialForm'
import { store } from '@/core/store'
import { Form, type AnyForm } from '@/forms/Form'
import { FormController } from '@/forms/formController'
import { AmountInput } from '@/forms/inputs/AmountInput'
import { DateInput } from '@/forms/inputs/DateInput'
import { DollarInput } from '@/forms/inputs/DollarInput'
import { FormInput } from '@/forms/inputs/FormInput'
import { IDInput } from '@/forms/inputs/IDInput'
import { Input } from '@/forms/inputs/Input'
import { MobileInput } from '@/forms/inputs/MobileInput'
import { createFormModel } from '@/forms/formModel'
import { SearchBar } from '@/forms/pickers/SearchBar'
import { i18n } from '@/i18n/translator'
import { EmailSection } from '@/shared/email/EmailSection'
import { OtpField } from '@/shared/otp/OtpField'

jest.mock('@/ui/useIsScreenVisible', () => ({ useIsScreenVisible: () => true }))

// On phones a text field has its own text, and the app learns of it later: see `textFields`. End-to-end tests run in a
// browser, which waits for the app after each key.

/** From an app that renders each key before the next, to one that receives a whole text at once. */
const PACES: TypingPace[] = [1, 2, 3, 100].flatMap(keysPerUpdate => [
  { keysPerUpdate },
  { keysPerUpdate, rendersOnce: true },
])

const inForm =
  <Props extends object>(Control: ComponentType<Props>, props?: Partial<Props>) =>
  () =>
    createElement(Control, { name: 'floor', label: 'Field', ...props } as unknown as Props)

function Search() {
  const [keyword, onKeywordChange] = useState('')
  return createElement(SearchBar, { placeholder: 'Field', keyword, onKeywordChange })
}
function OutsideForm() {
  const [value, onChangeText] = useState('')
  return createElement(Input, { label: 'Field', value, onChangeText, focusFirstLetter: false })
}
function OneTimePassword() {
  const [value, onChangeText] = useState('')
  return createElement(OtpField, { value, onChangeText })
}

async function drawInForm(Body: ComponentType, values: Record<string, unknown>) {
  const form = createFormModel(values)
  const controller = new FormController(form)
  const bound: AnyForm = { ...form, controller, submit: controller.submit, goToField: () => () => {} }
  const children = createElement(Form<Record<string, unknown>>, { form: bound }, createElement(Body))
  await render(createElement(Provider, { store, children }))
  return form
}

const type = (letters: string) => (hand: TextFieldControl) => hand.type(letters)
const paste = (text: string) => (hand: TextFieldControl) => hand.paste(text)
const compose = (letters: string, word: string) => (hand: TextFieldControl) => hand.compose(letters, word)
/** Types `letters`, and then replaces the character before position `at` with `right`. */
const correct = (letters: string, at: number, right: string) => async (hand: TextFieldControl) => {
  await hand.type(letters)
  await hand.focus(at)
  await hand.backspace()
  await hand.type(right)
}
/** Types `letters` and a wrong key, deletes the wrong one at once, and types `rest`. */
const correctLastKey = (letters: string, wrong: string, rest: string) => async (hand: TextFieldControl) => {
  await hand.type(letters + wrong)
  await hand.backspace()
  await hand.type(rest)
}

/** Types `letters`, and then replaces the first `wrong` characters with `right`. */
const correctStart = (letters: string, wrong: number, right: string) => async (hand: TextFieldControl) => {
  await hand.type(letters)
  await hand.focus(wrong)
  for (let left = wrong; left > 0; left--) await hand.backspace()
  await hand.type(right)
}
/** Lets the phone fill in a text, and replaces its last character with `right`. */
const correctAutofilled = (filledIn: string, right: string) => async (hand: TextFieldControl) => {
  await hand.autofill(filledIn)
  await hand.backspace()
  await hand.type(right)
}

const mobile = inForm(MobileInput)
const dollars = inForm(DollarInput)
const amount = inForm(AmountInput, { maxLength: 7 })
const cents = inForm(AmountInput, { maxLength: 7, takesCents: true })
const date = inForm(DateInput)
const card = inForm(IDInput)
const text = inForm(FormInput)
const hkid = (idNum: string, checksum: string) => ({ idNum, checksum })
const streetNo = i18n.t('residential:form_street_no_label')
const newStreetNo = i18n.t('zolvaResidential:zolvaResidential_streetNo')
const officeStreetNo = i18n.t('employmentInfo:form_office_street_no_label')
const officeTel = i18n.t('employmentInfo:form_office_tel_label')
const givenName = i18n.t('personalInfo:form_given_name_tc_label')

test.each<
  [
    name: string,
    body: ComponentType,
    act: (hand: TextFieldControl) => Promise<void>,
    shown: string,
    kept?: unknown,
    label?: string,
  ]
>([
  ['a mobile number', mobile, type('98000012'), '9800 0012', '98000012'],
  ['a mobile number, corrected', mobile, correct('98010012', 4, '0'), '9800 0012', '98000012'],
  ['a mobile number, its last key corrected', mobile, correctLastKey('98000', '9', '012'), '9800 0012', '98000012'],
  ['a mobile number, pasted', mobile, paste('+852 9800-0012'), '9800 0012', '98000012'],
  ['a mobile number, its start corrected', mobile, correctStart('56000012', 2, '98'), '9800 0012', '98000012'],
  ['a mobile number, autofilled and corrected', mobile, correctAutofilled('98000019', '2'), '9800 0012', '98000012'],
  ['dollars', dollars, type('1002003'), '1,002,003', '1002003'],
  ['dollars, corrected', dollars, correct('1002003', 3, '5'), '1,502,003', '1502003'],
  ['dollars, its last key corrected', dollars, correctLastKey('5000', '1', ''), '5,000', '5000'],
  ['an amount', amount, type('1002003'), '1,002,003', 1002003],
  ['an amount of dollars, typed with cents', amount, type('500.00'), '500', 500],
  ['an amount that takes cents', cents, type('1000.505'), '1,000.5', 1000.5],
  ['the same, pasted', cents, paste('HK$1,000.50'), '1,000.5', 1000.5],
  ['an amount after a 0', inForm(AmountInput, { maxLength: 6, allowZero: true }), type('0100200'), '100,200', 100200],
  ['an amount, corrected', amount, correct('1002003', 3, '5'), '1,052,003', 1052003],
  ['an amount, its start corrected', amount, correctStart('1502003', 1, '2'), '2,502,003', 2502003],
  ['an amount, its last key corrected', amount, correctLastKey('5000', '1', ''), '5,000', 5000],
  ['a date', date, type('19900503'), '1990/05/03'],
  ['a date, corrected', date, correct('19900503', 4, '1'), '1991/05/03'],
  ['an identity card', card, type('a1233343'), 'A123334', hkid('A123334', '3')],
  ['an identity card, corrected', card, correct('a1233343', 3, '1'), 'A113334', hkid('A113334', '')],
  [
    'an identity card, its last key corrected',
    card,
    correctLastKey('ab98', '1', '76543'),
    'AB987654',
    hkid('AB987654', '3'),
  ],
  ['an identity card, its start corrected', card, correctStart('xy98765', 2, 'ab'), 'AB98765', hkid('AB98765', '')],
  ['an identity card, pasted', card, paste('a123456(3)'), 'A123456', hkid('A123456', '3')],
  ['a text', text, type('Flat 7 '), 'Flat 7'],
  ['a text, corrected', text, correct('Flat 77 B', 7, '8'), 'Flat 78 B'],
  ['a text, its last key corrected', text, correctLastKey('Flat 7', '8', ' B'), 'Flat 7 B'],
  ['a long text', inForm(FormInput, { multiline: true }), type('Flat 7, Wong Shek House'), 'Flat 7, Wong Shek House'],
  ['a password', inForm(FormInput, { secureText: true }), type('Tallyra1 '), 'Tallyra1'],
  ['an e-mail address', EmailSection, type('chan @x.hk'), 'chan@x.hk', undefined, 'email'],
  ['a search', Search, type('Mei Foo'), 'Mei Foo'],
  ['a field outside of a form', OutsideForm, correct('Mei Foo', 3, 'y'), 'Mey Foo'],
  ['a one-time password', OneTimePassword, type('112233'), '112233', undefined, i18n.t('otp_verification')],
  ['a text with double and special spaces', text, type('CHAN  TAI\u00a0MAN '), 'CHAN TAI MAN'],
  ['an amount with a Chinese full stop', amount, type('500。00'), '500', 500],
  ['an amount in full-width digits', dollars, type('５００．００'), '500'],
  ['a referral code, pasted', MGMForm, paste(' ABC-12345678'), 'ABC12345678', undefined, i18n.t('mgm:friends_code')],
  ['a house number', () => createElement(ResidentialForm, { isEdit: true }), type('12-14'), '12', undefined, streetNo],
  ["a customer's new house number", ZolvaResidentialAddressForm, type('12-14'), '12', undefined, newStreetNo],
  ['the house number of an office', EmploymentForm, type('12A-14'), '12A', undefined, officeStreetNo],
  ['a telephone number, pasted', EmploymentForm, paste('(852) 2123-4567'), '21234567', undefined, officeTel],
  [
    'a long Chinese name',
    HKIDInfoForm,
    compose('ou yang guo qiang', '歐陽國強強強'),
    '歐陽國強強',
    undefined,
    givenName,
  ],
  ['a Chinese name', HKIDInfoForm, compose('guo qiang', '國強'), '國強', undefined, givenName],
])(
  'phone and app show the same text for %s, however far the app lags behind',
  async (_name, body, act, shown, kept = shown, label = 'Field') => {
    for (const pace of PACES) {
      const form = await drawInForm(body, {})
      const hand = controlTextFieldByLabel(label, pace)
      const read = () => Object.values(form.getValues())[0] ?? kept
      await hand.focus()
      await act(hand)
      // A form can be sent while the field still has the focus.
      const early = pace.keysPerUpdate === 1 ? read() : kept
      await hand.blur()
      const seen = { pace, shown: hand.text, early, kept: read(), reloads: hand.keyboardReloads }
      expect(seen).toEqual({ pace, shown, early: kept, kept, reloads: 0 })
    }
  },
)

test('a text that is longer than its limit can be shortened', async () => {
  const form = await drawInForm(inForm(FormInput, { maxLength: 3 }), { floor: '12/F' })
  const hand = controlTextFieldByLabel('Field')
  await hand.focus()
  await hand.backspace()
  expect([hand.text, form.getValue('floor')]).toEqual(['12/', '12/'])
})

// In many countries the key types a comma, and HK$500,00 would be read as 50,000.
test('amounts are typed on a keyboard without a decimal point', async () => {
  await drawInForm(amount, {})
  expect(getAllViews().flatMap(({ props }) => props?.keyboardType ?? [])).toEqual(['number-pad'])
})
