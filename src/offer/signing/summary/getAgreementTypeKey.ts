/**
 * Returns the translation key for the lender's code of an agreement type: N is a revolving loan, I an instalment loan.
 * Any other code returns ''.
 */
export const getAgreementTypeKey = (type?: string) =>
  type === 'N' ? 'loanInformation:revolving_loan' : type === 'I' ? 'loanInformation:installment_loan' : ''
