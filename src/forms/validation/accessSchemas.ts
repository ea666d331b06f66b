import { flag, form, ref, text } from './typedYup'
import { newPasswordRegex } from './patterns'
import { dobRule, emailRule, hkidRule, mobileRule } from './rules'

const usernameRule = text()
  .required('zolva:username_required')
  .min(6, 'zolva:username_requirement')
  .max(11, 'zolva:username_requirement')
const passwordRule = text()
  .required('zolva:password_required')
  .min(6, 'resetPassword:password_6_30')
  .max(30, 'resetPassword:password_6_30')
const recaptchaRule = text().required('documentSubmission:error_captcha_empty')

export const zolvaLoginSchema = form({
  username: usernameRule,
  password: passwordRule,
})

export const zolvaCreateLoginCredentials = form({
  username: usernameRule.matches(/^[a-z0-9]+$/i, 'zolva:only_num_alp_allowed'),
  password: passwordRule.matches(newPasswordRegex, 'resetPassword:password_type'),
  repeat_password: text()
    .required('zolva:reenter_password_required')
    .oneOf([ref('password')], 'zolva:password_dont_match'),
})

export const zolvaRegistrationSchema = form({
  loanAccountNo: text()
    .max(11, 'zolva:loan_acc_max_err')
    .min(11, 'zolva:loan_acc_max_err')
    .required('loanConfirmation:form_error_loan_acc_empty'),
  hkid: hkidRule,
  dob: dobRule,
  mobile: mobileRule(),
  emailAddress: emailRule('zolva:email_invalid'),
  recaptcha: recaptchaRule,
})

export const forgotUsernameSchema = form({
  contactNo: mobileRule({
    format: 'forgotUsername:mobile_error_3',
    length: 'forgotUsername:mobile_error_2',
    required: 'forgotUsername:mobile_error_1',
  }),
  loanAccountNo: text()
    .required('forgotUsername:account_error_1')
    .min(11, 'forgotUsername:account_error_2')
    .max(11, 'forgotUsername:account_error_2'),
  hkId: hkidRule,
  recaptcha: recaptchaRule,
  dob: text().required('forgotUsername:date_of_birth_error_1'),
})

export const forgotPasswordSchema = form({
  contactNo: mobileRule(),
  /** Holds the username, in spite of its name. */
  loanAccountNo: text()
    .required('forgotPassword:please_enter_username')
    .min(6, 'zolva:username_requirement')
    .max(11, 'zolva:username_requirement')
    .matches(newPasswordRegex, 'forgotPassword:invalid_username'),
  hkId: hkidRule,
  recaptcha: recaptchaRule,
  dob: dobRule,
})

export const setNewPasswordSchema = form({
  new_password: text()
    .required('resetPassword:error_new')
    .min(6, 'resetPassword:password_6_30')
    .max(30, 'resetPassword:password_6_30')
    .matches(newPasswordRegex, 'resetPassword:password_type'),
  re_new_Password: text()
    .required('resetPassword:re_enter_new_password')
    .oneOf([ref('new_password')], 'zolva:password_dont_match'),
})
export const forgotPasswordResetSchema = setNewPasswordSchema

export const currentPasswordSchema = form({
  current_password: text().required('resetPassword:error_current_password'),
})

export const changePasswordSchema = form({
  current_password: text().required('changePassword:error_current_password'),
  new_password: text()
    .required('changePassword:invalid_password')
    .min(6, 'changePassword:password_6_30')
    .max(30, 'changePassword:password_6_30')
    .matches(newPasswordRegex, 'changePassword:password_type'),
  re_enter_new_password: text()
    .required('changePassword:re_enter_new_password_error')
    .oneOf([ref('new_password')], 'zolva:password_dont_match'),
})

export const biometricLoginFormSchema = form({
  tnc: flag().required('this is needed').isTrue('Field must be checked'),
})

export const zolvaAccountActivationSchema = form({
  zolvaAccountNo: text().required('Zolva Account No. is required'),
})

export const deviceBindingPersonalInfoSchema = form({
  hkid: hkidRule,
  dob: dobRule,
})

export const verifyInfoResumeApplicationSchema = form({
  hkid: hkidRule,
  mobileNo: mobileRule(),
})
