/*
 * Holds the English texts of the home screen: the menu labels, the greeting, and the messages
 * about a running loan application or a suspended account.
 */
import { HOTLINE_SPACED } from './lender'

/**
 * `\n` breaks a menu label into two lines. 'Welcome back ' and 'Last Login: ' end in a space so
 * that a value can follow directly; `t` keeps that space, as it removes only spaces after a line
 * break.
 */
export const zolvaHome = {
  auto_pay: 'Auto\nPayment',
  loan_application: 'Swiftapply',
  members_get_members: 'Members\nGet Members',
  increase_credit_limit: 'Increase\nCredit Limit',
  repayment_qr_code: 'Repayment\nCode',
  account_details: 'Account\nDetails',
  transfer_record: 'Transaction\nRecords',
  e_statement: 'View\ne-Statement',
  greeting: 'Welcome back ',
  last_login: 'Last Login: ',
  acc_no: 'Account No. ',
  available_credit_limit: 'Available Credit Limit',
  detail: 'details',
  account_settings: 'Account\nSettings',
  fund_transfer: 'Fund\nTransfer',
  loan_application_in_progress: 'LOAN APPLICATION IN PROGRESS...',
  app_exist_message:
    'You have already applied! Once the loan status changes, we will notify you by email and SMS. For enquiries, you may contact loan officer {{staffName}} at {{phone}}.',
  app_exist_message_no_follower:
    'You have already applied! Once the loan status changes, we will notify you by email and SMS. For enquiries, you may contact Customer Service Hotline at {{phone}}.',
  i_got_it: 'OK, I GOT IT',
  check_my_status: 'CHECK MY STATUS',
  suspended_popup_desc: `Your account is temporarily suspended. If you need any assistance, please call our Customer Service Hotline at ${HOTLINE_SPACED}.`,
  suspended_popup_title: 'ACCOUNT SUSPENDED',
  ok_got_it: 'Ok, I got it',
  applied: 'Applied',
}
