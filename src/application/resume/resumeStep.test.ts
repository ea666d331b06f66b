import { findStep } from './resumeStep'

test.each([
  ['Expense', 'Expense'],
  ['Preview', 'Preview'],
  // An alert lay over the step that was saved.
  ['AlertPopUp', 'MobileVerificationInfo'],
  // An account holder's step. Whoever is no longer logged in has another first step.
  ['ZolvaMobileVerificationInfo', 'MobileVerificationInfo'],
  [undefined, 'MobileVerificationInfo'],
] as const)('saved at %s, an application goes on at %s', (saved, step) => expect(findStep(saved)).toBe(step))
