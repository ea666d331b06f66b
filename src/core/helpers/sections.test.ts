import { getAllowedForms, getFormProgress, stepNameToSection } from './sections'

test('finds the section of a step by key and by route, in any letter case', () => {
  expect([' loanrequest ', 'LOAN', 'existing_info', 'Preview', '', undefined].map(stepNameToSection)).toEqual([
    'LoanRequest',
    'LoanRequest',
    'updateExistingInfo',
    undefined,
    undefined,
    undefined,
  ])
})

const contact = ['mobileVerificationInfo', 'zolvaMobileVerificationInfo']
const untilExpense = [...contact, 'loanInformation', 'hkidInfo', 'promotions', 'expense']
test.each([
  ['RESUME_NORMAL_FLOW', 'LoanRequest', ['mgmForm', ...contact, 'loanInformation']],
  ['RESUME_EXISTING_FLOW', 'Expense', untilExpense],
  // These steps aren't in the flow, so they come after it.
  ['RESUME_EXISTING_FLOW', 'PersonalInfo', [...untilExpense, 'residentialInfo']],
  ['RESUME_ZOLVA_FLOW', 'Declaration', untilExpense],
] as const)('returns the forms of %s up to %s', (flow, step, forms) => {
  expect([...getAllowedForms(flow, step)]).toEqual(forms)
})

test('returns the progress as a percentage of the steps', () => {
  expect([getFormProgress({ current: 6 }), getFormProgress({ current: 3, max: 4 })]).toEqual([50, 75])
})
