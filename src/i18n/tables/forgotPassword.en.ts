import { HOTLINE } from './lender'

export const forgotPassword = {
  title: 'FORGET PASSWORD',
  username: 'Username',
  hkID_card_no: 'HKID Card No.',
  date_of_birth: 'Date Of Birth',
  mail_address: 'Email Address (Optional)',
  user_name: 'Username',
  please_enter_username: 'Please enter Username',
  invalid_username: 'Username does not contain special symbols or spaces',
  date_of_birth_field: 'Date of Birth (MM/DD/YYYY)',
  date_of_birth_error1: 'Please enter Date of Birth',
  date_of_birth_error2: 'Please fill in digits',
  mobile_no: 'Mobile No.',
  mobile_errors_1: 'Please enter Mobile',
  mobile_errors_2: 'Mobile No. should be 8 digits',
  mobile_errors_3: 'Mobile No. is invalid',
  please_enter: 'Please enter',
  captcha_error1: 'Please enter CAPTCHA',
  captcha_error2: 'CAPTCHA is invalid',
  incorrect_data_error:
    `INFORMATION INVALID The information you entered is incorrect. Please re-enter. If you need any assistance, please call our Customer Service Hotline at ${HOTLINE}.`,
  know: 'OK, I GOT IT CALL CS HOTLINE',
  next_step: 'Next Step: OTP Verification',
  successful: 'Password has been reset successfully',
}
