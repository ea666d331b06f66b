/** What kind of agreement a loan has, by its letter. */
export const agreementTypeKey = (type?: string) =>
  type === 'N' ? 'loanInformation:revolving_loan' : type === 'I' ? 'loanInformation:installment_loan' : ''
