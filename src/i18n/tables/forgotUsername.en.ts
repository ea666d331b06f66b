import { HOTLINE } from './lender'

export const forgotUsername = {
  title: 'FORGET USERNAME',
  account_number: 'Zolva Revolving Loan Account No',
  hkid_card_no: 'HKID Card No.',
  date_of_birth: 'Date of Birth (YYYY/MM/DD)',
  mobile_no: 'Mobile No.',
  please_enter: 'Please enter',
  popup_title: 'INFORMATION INVALID',
  popup_text:
    `The information you entered is incorrect. Please re-enter. If you need any assistance, please call our Customer Service Hotline at ${HOTLINE}.`,
  popup_know: 'OK, I GOT IT',
  popup_hotline: 'CALL CS HOTLINE',
  successful: 'Instruction completed. Your username will be sent to your mobile no.',
  account_error_1: 'Please enter Loan Account No.',
  account_error_2: 'Loan Account No. should be 11 digits',
  hkid_error_1: 'Please enter HKID Card No.',
  hkid_error_2: 'HKID Card No. is invalid',
  date_of_birth_error_1: 'Please enter Date of Birth',
  date_of_birth_error_2: 'Please fill in digits',
  mobile_error_1: 'Please enter Mobile No.',
  mobile_error_2: 'Mobile No. should be 8 digits',
  mobile_error_3: 'Mobile No. is invalid',
  captcha_error_1: 'Please enter CAPTCHA',
  captcha_error_2: 'CAPTCHA is invalid',
}
