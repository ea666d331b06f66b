import { termTextsSelector } from '@/core/content/terms'
import { useAppSelector } from '@/core/store'

/** The lender's texts without which nobody knows what they agree to. */
const TEXTS = {
  /** The personal-data statement and the customer declaration, each with its title. */
  statements: [
    'LOAN_APPLICATION_TNC1_H1',
    'LOAN_APPLICATION_TNC1_S1',
    'LOAN_APPLICATION_TNC1_H3',
    'LOAN_APPLICATION_TNC6_S1',
  ],
  /** What whoever takes the revolving loan beside another agrees to. */
  revolvingLoan: ['LOAN_APPLICATION_TNC1_S1', 'LOAN_APPLICATION_TNC6_S1', 'LOAN_APPLICATION_TNC10_S1'],
  thirdParties: ['LOAN_APPLICATION_TNC4_S1', 'LOAN_APPLICATION_TNC5_S1'],
  /** Says that a tick means no. */
  marketing: ['LOAN_APPLICATION_DM_TNC2_S1'],
}

/** Whether the words are there. A page that asks for these consents shows `MissingTerms` until they are. */
export function useCanRead(...consents: (keyof typeof TEXTS)[]) {
  const texts = useAppSelector(termTextsSelector)
  return consents.flatMap(consent => TEXTS[consent]).every(name => texts[name])
}
