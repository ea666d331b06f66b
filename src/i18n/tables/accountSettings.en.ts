/**
 * English texts for the account settings, with the question asked before a logout and a guide to
 * the repayment details.
 */
export const accountSettings = {
  title: 'Account Setting',
  logout_confirm_button: 'Yes, I want to Logout',
  logout_cancel_button: 'Not now',
  logout_header: 'Confirm to Logout?',
  logout_message: 'Are you sure to logout your account now?',
  add_email: 'Add Email',
  logout: 'Logout',
  guide_button: 'OK, I GOT IT',
  repayment_guide_text: 'View the repayment details of ALL your loan accounts, including "Instalment Loan"!',
}
