/**
 * The actions in a loan confirmation that are sent to the lender's audit trail. The lender prescribes the texts, odd
 * quotation marks included.
 */
export const StlAuditTrailActionsConstants = {
  NEXT_BUTTON_LOAN_AGREEMENT: 'Clicked "Next" button in "Loan Agreement" page',
  AGREE_BUTTON_ADDITIONAL_LIC: 'Clicked "I Agree" button in "Additional Licensing" page',
  NEXT_BUTTON_LOAN_SUMMARY: 'Clicked "Next" button in "Loan information summary" page',
  AGREE_BUTTON_DECLARE_DISCLOSURE: 'Clicked "I Agree" button in "declaration on disclosure of information"',
  AGREE_BUTTON_DDA_AGREE: 'Clicked "I Agree" button in "declaration on "DDA agreement" page',
  ACCEPT_BUTTON_LOAN_SUMMARY: 'Clicked "I/We read & accept" button in "Loan information summary" page',
} as const
