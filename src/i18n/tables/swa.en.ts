/*
 * Holds the English texts of the loan application flow, from the tutorial and identity check to
 * the thank-you page and the status messages. The nested `status` table has one entry for each
 * state, with a heading, a description and a button label, and for the states after `resume` also
 * a popup. A caller picks a text by its path, such as `status.processing.popup.title`, so the
 * state names are part of the keys. Phone numbers come in two ways: CONTACT_HOTLINE_SPACED is put
 * in when this module loads, while `{{phone}}` is filled at the call of `t`.
 */
import { CONTACT_HOTLINE_SPACED } from './lender'

export const swa = {
  apply_now: 'Apply Now',
  home_label: 'Swiftapply',
  home_desc: 'Loan application, approval and transfer, all online',
  already_applied: 'You have already applied',
  whats_new: 'Promotions',
  confirm_quit_title: 'Confirm to Quit?',
  confirm_quit_msg: 'Are you sure you want to quit your loan application?',
  confirm_quit_yes: 'Yes, I want to quit',
  confirm_quit_no: 'Not now',
  confirm_skip_title: 'Skip Verification',
  confirm_skip_msg: 'Speedy approval is not applicable if you skip the Identity Verification',
  confirm_skip_yes: 'Yes, I want to skip',
  tut_step0: '',
  tut_step1: 'Step 1/3',
  tut_step2: 'Step 2/3',
  tut_step3: 'Step 3/3',
  tut_step0_desc: 'Apply in 3 simple steps',
  tut_step1_desc: 'Loan application with instant ID verification',
  tut_step2_desc: 'Loan approval',
  tut_step3_desc: 'Instant cash transfer',
  next: 'Next',
  i_got_it: 'Ok, I got it',
  tut_header: 'Swiftapply',
  tut_subheader: 'Express Loan Service at your fingertips',
  ref_no: 'Reference No.',
  contact_cs_hotline:
    `We may contact you if necessary. Should you have any enquiries, please contact our Customer Service Hotline at ${CONTACT_HOTLINE_SPACED}.`,
  return_home_page: 'Return to Home Page',
  thank_you_page: 'Thank you for your application',
  thank_you_content:
    'We will take care of the rest. Once we have the approval results, we will notify you by SMS and e-mail.',
  thank_you_review: 'Application received',
  agree_tnc: 'I read & accept',
  disagree_tnc: 'Skip Identity verification',
  marital_heading: 'What is your marital status?',
  marital_status: 'Marital Status',
  form_error_marital_status_is_empty: 'Please enter your marital status',
  form_error_employment_status_is_empty: 'Please select Employment Status',
  confirm_quit_loan_confirmation_msg: 'Are you sure you want to quit your loan confirmation?',
  please_stay_on_this_page: 'We are processing your image.',
  please_stay_on_this_page_2: 'We are processing your image, please confirm your HKID information on the next page.',
  submitting: 'Processing...',
  stay: 'Application received. Sit back and relax.',
  processing: 'Processing...',
  loan_completed_title: 'Your loan money is on the way!',
  loan_completed_content:
    'Your loan money will be deposited to your designated bank account soon. Tallyra, by your side every day!',
  loan_agreement: 'Loan Agreement',
  back: 'Back',
  back_to_home: 'Back to Home',
  application_processing: 'Your application is being processed',
  retake_idv: 'Retake Identity Verification',
  loan_officer: 'Loan Officer',
  contact_number: 'Contact Number',
  status: {
    apply: {
      heading: '"SWIFTAPPLY"',
      desc: '🚀 100% Online, 7x24 transfer via FPS',
      button_label: 'APPLY NOW',
    },
    resume: {
      heading: '"SWIFTAPPLY"',
      desc: 'Resume your application on or before \n{{date}}',
      button_label: 'RESUME NOW',
    },
    processing: {
      heading: '"SWIFTAPPLY" STATUS',
      desc: '⏰ Just a moment, your application is in progress!',
      button_label: 'READ MORE',
      popup: {
        title: 'Offer on the way 💰',
        title_follower: 'Offer on the way 💰',
        message_no_follower:
          'Sit back & relax. You will receive SMS and email upon new loan status. For enquiries, you may contact Customer Service Hotline at {{phone}}.',
        message:
          'Sit back & relax. You will receive SMS and email upon new loan status. For enquiries, you may contact loan officer {{staffName}} at {{phone}}.',
        call_cs_hotline: 'Call CS Hotline',
        call_loan_officer: 'Call Loan Officer',
        primary_btn_label: 'Ok, I got it',
        secondary_btn_label: 'Call CS Hotline',
        secondary_btn_label_loan_officer: 'Call Loan Officer',
      },
    },
    loan_offer: {
      heading: '"SWIFTAPPLY" STATUS',
      desc: '🎉 Hooray! Your application has been approved.',
      button_label: 'CHECK OFFER',
      popup: {
        title: 'Your Offer is Ready ✅',
        title_follower: 'Your Offer is Ready ✅',
        message:
          'Your application is approved. Get cash instantly upon completion of loan confirmation. Check your offer now!',
        message_no_follower:
          'Your application is approved. Get cash instantly upon completion of loan confirmation. Check your offer now!',
        primary_btn_label: 'CHECK OFFER',
      },
    },
    loan_confirmation: {
      heading: '"SWIFTAPPLY" STATUS',
      desc: '🥳 Yoohoo, your offer is accepted! Confirm & get instant cash transferred!',
      button_label: 'CONFIRM NOW',
      popup: {
        title: 'Confirmation Before Disbursement 🖊\ufe0f',
        title_follower: 'Confirmation Before Disbursement 🖊\ufe0f',
        message: 'Your loan agreement is ready, confirm it and get instant cash via FPS anytime including midnight!',
        message_no_follower:
          'Your loan agreement is ready, confirm it and get instant cash via FPS anytime including midnight!',
        primary_btn_label: 'CONFIRM NOW',
      },
    },
    waiting_for_db: {
      heading: '"SWIFTAPPLY" STATUS',
      desc: 'All done💯 We are transferring the cash to you…',
      button_label: 'READ MORE',
      popup: {
        title: 'Money on the way 💰',
        title_follower: 'Money on the way 💰',
        message:
          'Just a moment, we are transferring the loan money to your designated bank account. Once completed, we will let you know by SMS and email. For enquiries, you may contact loan officer, {{staffName}} at {{phone}}.',
        message_no_follower:
          'Just a moment, we are transferring the loan money to your designated bank account. Once completed, we will let you know by SMS and email. For enquiries, you may contact Customer Service Hotline at {{phone}}.',
        call_loan_officer: 'Call Loan Officer',
        primary_btn_label: 'Ok, I got it',
        secondary_btn_label: 'Call CS Hotline',
        secondary_btn_label_loan_officer: 'Call Loan Officer',
      },
    },
    retake_idv: {
      heading: '"SWIFTAPPLY" STATUS',
      desc: 'Your ID Verification is not successful. Re-take it to check your offer.',
      button_label: 'VERIFY NOW',
      popup: {
        title: 'Identity Verification is not Successful',
        title_follower: 'Identity Verification is not Successful',
        message:
          'Just one more step to get your loan approved. Re-take the identity verification now and your loan offer will be arriving soon.',
        message_no_follower:
          'Just one more step to get your loan approved. Re-take the identity verification now and your loan offer will be arriving soon.',
        primary_btn_label: 'VERIFY NOW',
      },
    },
    after_db: {
      heading: '"SWIFTAPPLY" STATUS',
      desc: '🎉 Your application is completed. Tallyra, by your side every day!',
      button_label: 'READ MORE',
      popup: {
        title: 'Application Completed 🎉',
        message_no_follower: 'Your application is completed. Refer your friends to earn extra rewards!',
        primary_btn_label: 'Ok, I got it',
      },
    },
    loan_cancelled: {
      heading: '"SWIFTAPPLY" STATUS',
      desc: 'Your application has been cancelled.',
      button_label: 'READ MORE',
      popup: {
        title: 'APPLICATION CANCELLED',
        message_no_follower:
          `Your "Swiftapply" application has been cancelled. For enquiries, please contact ${CONTACT_HOTLINE_SPACED}.`,
        primary_btn_label: 'OK, I GOT IT',
      },
    },
    loan_rejected: {
      heading: '"SWIFTAPPLY" STATUS',
      desc: 'Your application has not been accepted.',
      button_label: 'READ MORE',
      popup: {
        title: 'APPLICATION REJECTED',
        message_no_follower:
          `Your "Swiftapply" application has not been accepted. For enquiries, please contact ${CONTACT_HOTLINE_SPACED}.`,
        primary_btn_label: 'OK, I GOT IT',
      },
    },
  },
  loading: 'Loading...',
  repayment_quite_title: 'CONFIRM TO QUIT?',
  repayment_quite_desc: 'Your action will not be saved if you quit now. Are you still want to leave?',
  repayment_confirm_yes: 'YES, I WANT TO QUIT',
  repayment_confirm_no: 'NOT NOW',
}
