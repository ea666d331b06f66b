import { findResumeStep } from './findResumeStep'

test.each([
  ['Expense', 'Expense'],
  ['Preview', 'Preview'],
  // An alert was above the step when it was saved.
  ['AlertPopUp', 'MobileVerificationInfo'],
  // This step is for logged-in customers. All others start with another one.
  ['ZolvaMobileVerificationInfo', 'MobileVerificationInfo'],
  [undefined, 'MobileVerificationInfo'],
] as const)('an application that was saved at %s continues at %s', (saved, step) =>
  expect(findResumeStep(saved)).toBe(step),
)
