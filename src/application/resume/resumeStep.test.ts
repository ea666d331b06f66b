import { findStep } from './resumeStep'

test.each([
  ['Expense', 'RESUME_NORMAL_FLOW', 'Expense'],
  ['Preview', 'RESUME_EXISTING_FLOW', 'Preview'],
  // An alert lay over the step that was saved.
  ['AlertPopUp', 'RESUME_NORMAL_FLOW', 'MobileVerificationInfo'],
  ['ZolvaHome', 'RESUME_ZOLVA_FLOW', 'ZolvaMobileVerificationInfo'],
  [undefined, 'RESUME_EXISTING_FLOW', 'MobileVerificationInfo'],
] as const)('saved at %s, %s goes on at %s', (saved, flow, step) => expect(findStep(saved, flow)).toBe(step))
