import { termTextsSelector } from '@/core/content/terms'
import { useAppSelector } from '@/core/store'

/** The keys of the texts that an applicant must be able to read before each consent. */
const REQUIRED_TEXTS = {
  /** The personal data statement and the customer declaration, each with its title. */
  statements: [
    'LOAN_APPLICATION_TNC1_H1',
    'LOAN_APPLICATION_TNC1_S1',
    'LOAN_APPLICATION_TNC1_H3',
    'LOAN_APPLICATION_TNC6_S1',
  ],
  /** For the revolving loan that is offered after an application. */
  revolvingLoan: ['LOAN_APPLICATION_TNC1_S1', 'LOAN_APPLICATION_TNC6_S1', 'LOAN_APPLICATION_TNC10_S1'],
  thirdParties: ['LOAN_APPLICATION_TNC4_S1', 'LOAN_APPLICATION_TNC5_S1'],
  /** Explains that a tick refuses marketing. */
  marketing: ['LOAN_APPLICATION_DM_TNC2_S1'],
}

/**
 * Returns whether the lender's texts for these consents are loaded. Until then, show `MissingTerms` in place of the
 * screen.
 */
export function useHasConsentTexts(...consents: (keyof typeof REQUIRED_TEXTS)[]) {
  const texts = useAppSelector(termTextsSelector)
  return consents.flatMap(consent => REQUIRED_TEXTS[consent]).every(name => texts[name])
}
