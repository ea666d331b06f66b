import { HOTLINE_SPACED } from './lender'

export const loanInformation = {
  borrower: 'Borrower',
  loan_amount: 'Loan Amount',
  deductions_for_sub_total: 'Deductions for Sub-Total',
  annual_fee: 'Annual Fee',
  credit_limit: 'Credit Limit',
  net_disbursement_amount: 'Net Disbursement Amount',
  'no_of_instalment(s)': 'No. of Instalment(s)',
  interest_rate_per_annum: 'Interest Rate per Annum',
  monthly_instalment: 'Monthly Instalment',
  bank_information_beneficiary_account: 'Bank Information\n(Beneficiary Account)',
  bank_information_beneficiary_account_one_line: 'Bank Information (Beneficiary Account)',
  bank_information_debit_account: 'Bank Information\n(Debit Account)',
  bank_information_debit_account_one_line: 'Bank Information (Debit Account)',
  repay_the_existing_loan_in_full:
    'If repay the existing loan in full, the relevant amount will be calculated until the date of advance.',
  customer_services_hotline: `Should you have any enquiries, please call our Customer Services Hotline at ${HOTLINE_SPACED}.`,
  hk$: 'HK$',
  settlement: 'Settlement:',
  up_front_interest: 'Up-front Interest:\n{{interest}}% of Loan Amount',
  annual_fee_loan_amount: 'Annual Fee:\n{{interest}}% of Loan Amount',
  interest_on_deferred: 'Interest On Deferred',
  bank_charges_for_electronic_transfer: 'Bank Charges For\nElectronic Transfer',
  sub_total: 'Sub-Total',
  months_info: 'Months',
  bank_info_debit_account: 'Bank Information (Debit Account)',
  i_agree: 'I Agree',
  i_disagree: 'I Disagree',
  prepare_ears: 'Prepare Earphones',
  listen_to_agreement: 'You can listen to the agreement.',
  recording_failed: 'The recording cannot be played at the moment. You can agree once you have listened to it.',
  invalid_consent_checkbox: 'Please confirm that you have read and agreed all Declarations and Terms & Conditions',
  third_party_consent_heading: 'Declaration on Disclosure of the Information of Third Party',
  third_party_consent_desc:
    'If you do not agree with the declarations below, please make your enquiry in person at any of our branches.\n\nI hereby confirm that, for this loan application:',
  third_party_consent_checkbox_1:
    'I have not entered into or signed any agreement with any person or company (the “third party”) for procuring, negotiating, obtaining or applying for the loan, or for guaranteeing or securing its repayment, other than agreements with my own solicitors for legal services.',
  third_party_consent_checkbox_2:
    'No third party has charged me, or will charge me, any fee, charge, reward or consideration for this application.',
  third_party_agent_consent_checkbox_1:
    'I have entered into or signed an agreement with the third party <0>{{referralName}}</0> for procuring, negotiating, obtaining or applying for the loan, or for securing its repayment (agreements with my own solicitors for legal services excepted).',
  third_party_agent_consent_checkbox_2:
    'I have provided a copy of the application form or agreement with the third party, which will be attached to the loan agreement. The third party is appointed by the lender in relation to the granting of the loan. I have not been charged, and will not be charged, any fee, charge, reward or consideration by the third party.',
  dda_consent_heading: 'Terms and Conditions for Direct Debit Authorisation',
  dda_consent_checkbox:
    'I declare that I/we have read and fully understood and agree to be bound by <0>Terms and Conditions for Direct Debit Authorisation</0>.',
  loan_agreement_heading: 'Loan Agreement',
  loan_agreement_desc: 'I have read and understood the Loan Agreement and received a copy of the Loan Agreement.',
  loan_agreement: 'Loan Agreement',
  loan_agreement_checkbox:
    'I {{borrowerName}} hereby sign the loan agreement of Installment Loan by clicking “I Read & Agree” box herein and have agreed to be legally bound by its terms.',
  cta_btn: 'I Read & Agree',
  prepare_earphone_message: 'Please click “Play” to listen to the Loan Agreement.',
  play_btn: 'Play',
  revolving_loan: 'Revolving Loan',
  installment_loan: 'Installment Loan',
  borrower_promise:
    'I {{borrowerName}} hereby sign the loan agreement of {{agreementType}} by clicking “I Read & Agree” box herein and have agreed to be legally bound by its terms.',
  loan_credit_limit: 'Loan Credit Limit',
  repayment_method: 'Repayment Method',
  repayment_methods: {
    AP: 'AutoPay (Same as Beneficiary Account)',
    CA: 'Cash',
    CQ: 'Cheque',
    AP_SWAP: 'AutoPay\n(Same as Beneficiary Account)',
  },
}
