export const onboarding = {
  slide_1_header: '100% Online,\nJust "Swiftapply"',
  slide_1_description: 'Complete application in just 3 minutes and receive real-time update on loan offer',
  slide_2_header: '24/7 Cash Transfer',
  slide_2_description: 'A.I. loan approval allows you to get cash stress-free at midnight via FPS',
  slide_3_header: 'Zolva Revolving Loan',
  slide_3_description: 'Manage your account anytime, anywhere in one app',
  slide_4_header: 'FPS Repayment',
  slide_4_subheader: 'Tallyra, upgraded for you!',
  slide_4_description: 'Save your code for instant transfer via your personal banking system.',
  slide_5_header: 'Cash when you need it, without the fuss!',
  apply_loan_btn_label: 'EXPLORE NOW',
}
