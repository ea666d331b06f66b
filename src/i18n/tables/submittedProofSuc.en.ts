/**
 * Holds the English texts shown after a request for AutoPay has been submitted successfully.
 */
export const submittedProofSuc = {
  header: 'SUBMIT SUCCESSFULLY',
  prompt_submitProofSuc:
    'Your request for AutoPay Services has been submitted successfully, we will handle it shortly.',
  reference_no: 'Reference No.',
  zolva_account: 'Zolva Account No.',
  autoPay_account: 'AutoPay Account',
  back_to_home: 'Back to Home',
}
