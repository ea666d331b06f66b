/*
 * Holds the English texts for repaying a loan: the code screen with its amount limits, the loan
 * account details, a short guide, and the names for method codes. `t` finds a text by following a
 * dotted path such as `loan_account_info.paid` through the nested tables. A path that stops at a
 * table returns the path itself, so `account_status` gives 'account_status', while
 * `loan_account_info.account_status` gives 'Account Status'. Two kinds of value go into the texts:
 * the hotline when this module loads, and placeholders such as `{{maxAmountLimit}}` at the call of
 * `t`.
 */
import { HOTLINE_SPACED } from './lender'

/**
 * Quotes matter here: 'Minimum Amount is HK${{amount}}' is a plain string, so with amount 500 it
 * becomes 'Minimum Amount is HK$500', but in backticks `${` would start an expression. A
 * placeholder without a passed value stays visible, so pass both limits where a text names both.
 * The prefixes FPS, SEVEN_ELEVEN and CIRCLE_K share the same `_save_` suffixes, but FPS has eight
 * disclaimers and the others five; asking for `loan_account_info.CIRCLE_K_disclaimer6` returns
 * that path. In FPS_disclaimer6 the dates must keep matching: 17 January minus 4 working days,
 * with no weekend between, is Monday 13 January.
 */
export const repayment = {
  form_header_title: 'Repayment Code',
  repayment_method_label: 'Repayment Method',
  account_details: 'Account Details',
  retry_later: 'Something went wrong. please retry later',
  retry_btn: 'OK, I GOT IT',
  take_screenshot: "This version of Android doesn't let the app save pictures. Please take a screenshot of the code.",
  repayment_qr_info: {
    revolving_acct_info_title: 'Revolving Loan Account No.:',
    instalment_acct_info_title: 'Instalment Loan Account No.:',
    revolving_preview_acct_info_title: 'Revolving Loan Account No.',
    instalment_preview_acct_info_title: 'Instalment Loan Account No.',
    payment_amount: 'Payment Amount',
    repayment_method: 'Repayment Method',
    save_button: 'Save',
    FPS: 'FPS',
    SEVEN_ELEVEN: '7-Eleven',
    CIRCLE_K: 'Circle-K',
    code_expiry_time: 'QR Code is valid till:',
    FPS_save_image_description0:
      '📢 You can only repay the most recently opened sub-account via FPS. FPS transactions are instant transfer instructions, once processed, they cannot be reversed or cancelled.',
    FPS_save_image_description1:
      'Please open your personal banking app & upload this QR code for repayment via FPS (eWallets are not supported).',
    FPS_save_image_description2:
      'Daily cut-off time is 23:00. Minimum amount is {{minAmountLimit}} & maximum amount is {{maxAmountLimit}} per transaction.',
    FPS_save_success_message: 'Your QR code has been saved successfully',
    FPS_save_failed_message: "✘Failed to save the QR code. Please check your device's permission and retry",
    SEVEN_ELEVEN_save_image_description0: '',
    SEVEN_ELEVEN_save_image_description1: 'Please present this QR code for cash repayment at 7-Eleven.',
    SEVEN_ELEVEN_save_image_description2:
      'Daily cut-off time is 17:00 & maximum amount is {{maxAmountLimit}} per transaction.',
    SEVEN_ELEVEN_save_success_message: 'Your QR code has been saved successfully',
    SEVEN_ELEVEN_save_failed_message: "✘Failed to save the QR code. Please check your device's permission and retry",
    CIRCLE_K_save_image_description0:
      'To ensure smooth repayment, please save the latest bar code before each payment.',
    CIRCLE_K_save_image_description1: 'Please present this bar code for cash repayment at Circle-K.',
    CIRCLE_K_save_image_description2:
      'Daily cut-off time is 17:00 & maximum amount is {{maxAmountLimit}} per transaction.',
    CIRCLE_K_save_success_message: 'Your bar code has been saved successfully',
    CIRCLE_K_save_failed_message: "✘Failed to save the bar code. Please check your device's permission and retry",
    min_pay: 'Min. Pay: HK$',
    acct_balance: 'Account Balance: HK$',
    curr_due: 'Curr. Due: HK$',
    continue_btn: 'Continue',
    form_error_invalid_amount: 'Please enter the Amount Required',
    form_error_invalid_amount_min_withdrawal: 'Minimum Amount is HK${{amount}}',
    form_error_invalid_amount_max_withdrawal: 'Maximum Amount is HK${{amount}}',
    input_limit_error_title: 'INCORRECT INPUT AMOUNT',
    initial_limit_error_title: 'PLEASE UPDATE THE AMOUNT',
    limit_error_desc: 'Payment Amount should be within a range between HK${{minAmount}} and HK${{maxAmount}}.',
    fps_qr_limit_error_title: 'REPAYMENT LIMIT MET',
    fps_qr_limit_error_desc: `You've hit the daily repayment limit. The quota will be reset tomorrow!  If you need any assistance, please call our Customer Service Hotline at ${HOTLINE_SPACED}.`,
  },
  loan_account_info: {
    loan_amount: 'Loan Amount',
    instalment_amount: 'Instalment Amount',
    account_balance: 'Account Balance',
    current_due_amount: 'Current Due Amount',
    due_date: 'Due Date',
    loan_account_no: 'Loan Account No.',
    statement_balance: 'Statement Balance',
    min_pay: 'Minimum Payment',
    default_repayment_methods: 'Repayment Method',
    note: 'Notes',
    monthly_instalment: 'Monthly Instalment',
    payment_due_date: 'Payment Due Date',
    previous_payment_date: 'Previous Payment Date',
    account_status: 'Account Status',
    FPS_disclaimer1: 'The QR code is valid for 30 minutes after generation.',
    FPS_disclaimer2:
      'Please save the QR code for making repayments with your personal banking app (eWallets are not supported).',
    FPS_disclaimer3:
      'The minimum amount is {{minAmountLimit}}, and the maximum amount is {{maxAmountLimit}} per transaction.',
    FPS_disclaimer4:
      'The daily cut-off time is 23:00. Payments made after this time will be processed on the next calendar day.',
    FPS_disclaimer5: 'Please take a screenshot after the payment for your records.',
    FPS_disclaimer6:
      'If you have an AutoPay instruction but would like to settle the coming payment by FPS, please make the FPS payment at least 4 working days before the AutoPay date. For example, if the AutoPay date is 17 January (Friday), please pay by FPS on or before 13 January (Monday).',
    FPS_disclaimer7:
      'You can only repay the most recently opened sub-account via FPS. For example, if you have two sub-accounts, 123456789-01 and 123456789-02, only 123456789-02 can be repaid via FPS. Please repay your other sub-accounts by other repayment methods.',
    FPS_disclaimer8:
      'FPS transactions are instant transfer instructions. Once processed, they cannot be reversed or cancelled. Please review the loan account details before making a payment.',
    SEVEN_ELEVEN_disclaimer1: 'This is a unique QR code for the above account.',
    SEVEN_ELEVEN_disclaimer2: 'The maximum amount is {{maxAmountLimit}} per transaction.',
    SEVEN_ELEVEN_disclaimer3:
      'The daily cut-off time is 17:00. Payments made after the cut-off time will be processed on the next working day.',
    SEVEN_ELEVEN_disclaimer4:
      'Please check the merchant name, payment amount, repayment date, and time printed on the receipt.',
    SEVEN_ELEVEN_disclaimer5: 'Please keep the receipt for your records.',
    CIRCLE_K_disclaimer1: 'This is a unique bar code for the above account.',
    CIRCLE_K_disclaimer2:
      'The minimum amount is {{minAmountLimit}}, and the maximum amount is {{maxAmountLimit}} per transaction.',
    CIRCLE_K_disclaimer3:
      'The daily cut-off time is 17:00. Payments made after the cut-off time will be processed on the next working day.',
    CIRCLE_K_disclaimer4:
      'Please check the merchant name, payment amount, repayment date, and time printed on the receipt.',
    CIRCLE_K_disclaimer5: 'Please keep the receipt for your records.',
    hint_account_balance_header: 'Current Due Amount',
    hint_account_balance_description_RL: 'The outstanding interest is not included.',
    hint_account_balance_description_IL: `Real-time update is available for the account balance. If you need any assistance, please call our Customer Service Hotline at ${HOTLINE_SPACED}.`,
    hint_account_btn: 'OK, I GOT IT',
    hint_repayment_method_header: 'Repayment Method',
    hint_repayment_method_description:
      'This is the default repayment method of your loan account (Loan Account No.: {{loanAccountNo}}). You could also repay via FPS / at convenience store.',
    hint_repayment_method_btn: 'OK, I GOT IT',
    paid: 'Paid',
    NORMAL: 'Normal',
    OVERDUE: 'Overdue',
    SUSPENDED: 'Suspended',
  },
  repayment_guide: {
    guide_button: 'OK, I GOT IT',
    ln_acct_info: 'Click here to change your repayment account!',
    fps_info: '[✅FPS Repayment] Funds arrive in as fast as 7 mins. (Pay before daily cut-off)!',
    fps_title: 'FPS - QR code',
  },
  repayment_methods: {
    AP: 'AutoPay',
    CA: 'Cash',
    CQ: 'Cheque',
    AP_SWAP: 'AutoPay',
  },
  account_status: {
    AP: 'AutoPay',
    CA: 'Cash',
    CQ: 'Cheque',
    AP_SWAP: 'AutoPay',
  },
}
