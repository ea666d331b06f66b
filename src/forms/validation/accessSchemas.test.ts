import {
  biometricLoginFormSchema,
  changePasswordSchema,
  currentPasswordSchema,
  deviceBindingPersonalInfoSchema,
  forgotPasswordSchema,
  forgotUsernameSchema,
  setNewPasswordSchema,
  verifyInfoResumeApplicationSchema,
  zolvaAccountActivationSchema,
  zolvaCreateLoginCredentials,
  zolvaLoginSchema,
  zolvaRegistrationSchema,
} from './accessSchemas'
import { HKID, letters, testSchema, WRONG_HKID } from './testing/testSchema'

testSchema('login', zolvaLoginSchema, { username: '陳 _!@#', password: '密碼 !@#$' }, [
  [
    { username: '', password: '' },
    { username: 'zolva:username_required', password: 'zolva:password_required' },
  ],
  [
    { username: letters(5), password: letters(5) },
    {
      username: 'zolva:username_requirement',
      password: 'resetPassword:password_6_30',
    },
  ],
  [
    { username: letters(12), password: letters(31) },
    {
      username: 'zolva:username_requirement',
      password: 'resetPassword:password_6_30',
    },
  ],
])

testSchema(
  'new username and password',
  zolvaCreateLoginCredentials,
  { username: 'TaiMan1', password: "aA1-_.@'", repeat_password: "aA1-_.@'" },
  [
    [{ username: 'a_b' }, { username: 'zolva:username_requirement' }],
    [
      { username: 'tai_man', password: 'tai man', repeat_password: 'Tai man' },
      {
        username: 'zolva:only_num_alp_allowed',
        password: 'resetPassword:password_type',
        repeat_password: 'zolva:password_dont_match',
      },
    ],
    [{ repeat_password: '' }, { repeat_password: 'zolva:reenter_password_required' }],
  ],
)

testSchema(
  'registration',
  zolvaRegistrationSchema,
  { loanAccountNo: letters(11), hkid: HKID, dob: '1990/01/31', mobile: '61234567', recaptcha: 'token' },
  [
    [
      { loanAccountNo: letters(10), emailAddress: 'a@b.hk' },
      {
        loanAccountNo: 'zolva:loan_acc_max_err',
        emailAddress: 'zolva:email_invalid',
      },
    ],
    [{ loanAccountNo: letters(12) }, { loanAccountNo: 'zolva:loan_acc_max_err' }],
    [
      { loanAccountNo: '', hkid: {}, dob: '', mobile: '', recaptcha: '' },
      {
        loanAccountNo: 'loanConfirmation:form_error_loan_acc_empty',
        hkid: 'personalInfo:form_error_invalid_hkid',
        dob: 'personalInfo:form_error_invalid_dob',
        mobile: 'mobileVerification:form_error_invalid_mobile',
        recaptcha: 'documentSubmission:error_captcha_empty',
      },
    ],
  ],
)

testSchema(
  'forgotten username',
  forgotUsernameSchema,
  { contactNo: '61234567', loanAccountNo: letters(11), hkId: HKID, recaptcha: 'token', dob: 'no date' },
  [
    [
      { contactNo: '', loanAccountNo: '', hkId: undefined, recaptcha: '', dob: '' },
      {
        contactNo: 'forgotUsername:mobile_error_1',
        loanAccountNo: 'forgotUsername:account_error_1',
        hkId: 'personalInfo:form_error_invalid_hkid',
        recaptcha: 'documentSubmission:error_captcha_empty',
        dob: 'forgotUsername:date_of_birth_error_1',
      },
    ],
    [
      { contactNo: '6123456', loanAccountNo: letters(12) },
      {
        contactNo: 'forgotUsername:mobile_error_2',
        loanAccountNo: 'forgotUsername:account_error_2',
      },
    ],
    [
      { contactNo: '3', loanAccountNo: letters(10) },
      {
        contactNo: 'forgotUsername:mobile_error_3',
        loanAccountNo: 'forgotUsername:account_error_2',
      },
    ],
  ],
)

testSchema(
  'forgotten password',
  forgotPasswordSchema,
  { contactNo: '61234567', loanAccountNo: 'tai@man', hkId: HKID, recaptcha: 'token', dob: '1990/01/31' },
  [
    [
      { loanAccountNo: '', dob: '' },
      {
        loanAccountNo: 'forgotPassword:please_enter_username',
        dob: 'personalInfo:form_error_invalid_dob',
      },
    ],
    [{ loanAccountNo: 'a b' }, { loanAccountNo: 'zolva:username_requirement' }],
    [{ loanAccountNo: 'tai man' }, { loanAccountNo: 'forgotPassword:invalid_username' }],
  ],
)

testSchema('new password', setNewPasswordSchema, { new_password: 'secret', re_new_Password: 'secret' }, [
  [
    { new_password: '', re_new_Password: '' },
    {
      new_password: 'resetPassword:error_new',
      re_new_Password: 'resetPassword:re_enter_new_password',
    },
  ],
  [
    { new_password: letters(31) },
    {
      new_password: 'resetPassword:password_6_30',
      re_new_Password: 'zolva:password_dont_match',
    },
  ],
  [{ new_password: 'secret!', re_new_Password: 'secret!' }, { new_password: 'resetPassword:password_type' }],
])

testSchema('current password', currentPasswordSchema, { current_password: 'a' }, [
  [{ current_password: '' }, { current_password: 'resetPassword:error_current_password' }],
])

testSchema(
  'change of password',
  changePasswordSchema,
  { current_password: 'secret', new_password: 'secret', re_enter_new_password: 'secret' },
  [
    [
      { current_password: '', new_password: '', re_enter_new_password: '' },
      {
        current_password: 'changePassword:error_current_password',
        new_password: 'changePassword:invalid_password',
        re_enter_new_password: 'changePassword:re_enter_new_password_error',
      },
    ],
    [
      { new_password: 'short' },
      {
        new_password: 'changePassword:password_6_30',
        re_enter_new_password: 'zolva:password_dont_match',
      },
    ],
    [{ new_password: 'secret 2', re_enter_new_password: 'secret 2' }, { new_password: 'changePassword:password_type' }],
  ],
)

testSchema('biometric login', biometricLoginFormSchema, { tnc: true }, [
  [{ tnc: false }, { tnc: 'Field must be checked' }],
  [{ tnc: undefined }, { tnc: 'this is needed' }],
])

testSchema('activation', zolvaAccountActivationSchema, { zolvaAccountNo: '1' }, [
  [{ zolvaAccountNo: '' }, { zolvaAccountNo: 'Zolva Account No. is required' }],
])

testSchema('identity before binding', deviceBindingPersonalInfoSchema, { hkid: HKID, dob: '1990/01/31' }, [
  [
    { hkid: WRONG_HKID, dob: '1990/02/31' },
    {
      hkid: 'personalInfo:form_error_invalid_hkid_format',
      dob: 'personalInfo:form_error_invalid_dob_age',
    },
  ],
  [
    { hkid: '', dob: '' },
    { hkid: 'personalInfo:form_error_invalid_hkid', dob: 'personalInfo:form_error_invalid_dob' },
  ],
])

testSchema('identity before resuming', verifyInfoResumeApplicationSchema, { hkid: HKID, mobileNo: '61234567' }, [
  [
    { hkid: WRONG_HKID, mobileNo: '2' },
    {
      hkid: 'personalInfo:form_error_invalid_hkid_format',
      mobileNo: 'mobileVerification:form_error_invalid_mobile_format',
    },
  ],
])
