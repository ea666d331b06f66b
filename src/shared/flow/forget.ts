import { resetOtp } from '@/core/otpSlice'
import { resetCustomer } from '@/application/customer/customerSlice'
import { resetIamSmartProfile } from '@/application/iamSmart/iAMSmartSlice'
import { resetIdvState } from '@/application/idv/idvSlice'
import { forgetResumeData } from '@/application/resume/resumeApplicationSlice'
import { store } from '@/core/store'
import { formStore, RESET_FORM } from '@/forms/formStore'
import { resetPalState } from '@/offer/approval/palSlice'
import { resetLoanApplication } from '@/offer/confirmation/loanConfirmationSlice'
import { resetApplication } from '@/offer/loanOffer/stlSlice'
import { resetCrossSellState } from '@/referral/crossSell/crossSellSlice'
import { resetReferralCode } from '@/referral/mgm/mgmSlice'

/** What is known of an applicant, and how it is forgotten. */
const MEMORY = {
  forms: () => formStore.dispatch({ type: RESET_FORM }),
  identity: () => store.dispatch(resetIdvState()),
  iamSmart: () => store.dispatch(resetIamSmartProfile()),
  customer: () => store.dispatch(resetCustomer()),
  unfinished: () => store.dispatch(forgetResumeData()),
  approval: () => store.dispatch(resetPalState()),
  crossSell: () => store.dispatch(resetCrossSellState()),
  number: () => store.dispatch(resetOtp()),
  offer: () => store.dispatch(resetApplication()),
  confirmation: () => store.dispatch(resetLoanApplication()),
  referral: () => store.dispatch(resetReferralCode()),
}
type Memory = keyof typeof MEMORY

const APPLICANT: Memory[] = ['identity', 'iamSmart', 'customer', 'unfinished', 'approval', 'crossSell', 'number']

/** The ways out of a flow. Whoever comes next on this phone finds nothing of what is named here. */
const EXITS = {
  /** The customer quits, or nobody went on for half an hour. An offer goes with its own screens. */
  quit: ['forms', ...APPLICANT, 'referral'],
  /** The customer turns the loan down. */
  refused: ['forms', ...APPLICANT, 'offer', 'confirmation'],
  /** A link begins something else. What was typed stays until that is sent. */
  link: [...APPLICANT, 'offer', 'confirmation', 'referral'],
  /** The applicant begins again, perhaps with the same friend's code. */
  anew: ['forms', ...APPLICANT],
  /** An unfinished application goes on in the place of whatever was begun here. */
  resumed: ['forms', 'identity', 'iamSmart', 'crossSell'],
  /** The flow has come to its end. */
  finished: ['forms', ...APPLICANT, 'offer', 'confirmation', 'referral'],
} satisfies Record<string, Memory[]>

export const forget = (exit: keyof typeof EXITS) => EXITS[exit].forEach(memory => MEMORY[memory]())
