export const iAMSmart = {
  authorize_form: {
    header: 'AUTHORIZE FOR “iAM Smart”',
    main_message:
      'You will be redirected to “iAM Smart” for identity verification and form filling. By pressing “Continue with iAM Smart”, you agree to share the following data with Orvane Finance Limited under its Privacy Policy and the terms of service of “iAM Smart”.',
    item_header: 'Please confirm to provide the following personal information to complete the loan application :',
    items:
      'Chinese Name,Education Level,English Name,Mobile No.,HKID No.,Residential No.,Date of Birth,Office No.,Gender,Residential Address,Marital Status,Email Address,Billing Address',
    continue_btn: 'Continue with iAM Smart',
    cancel_btn: 'CANCEL',
  },
  alert_message: {
    alert_title: 'PLEASE RETRY',
    alert_desc: 'Something went wrong and we failed to receive your information. Please try again.',
    alert_continue_btn: 'Confirm',
    alert_cancel_btn: 'Back',
  },
}
