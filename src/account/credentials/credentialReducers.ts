import type { PayloadAction } from '@reduxjs/toolkit'
import type { RecoveryRequest, RegistrationDetails } from '@/account/types'
import { errorDialog, type ZolvaReducers } from '@/account/reducers'
import { zolvaState, type ForgotPasswordResetInfo } from '@/account/zolvaState'
import { pick } from '@/core/pick'

export const credentialReducers = {
  /** Checks the current password of a logged-in customer. An alert opens if it is wrong. */
  zolvaVerifyCurrentPassword(
    _state,
    _action: PayloadAction<{
      username: string
      currentPassword: string
      /** Opens the screen for the new password if the current one is right. */
      routeNext?: boolean
      /** Called if the current password is right. */
      successCallback?: () => void
      /** Called if the current password is wrong or couldn't be checked. */
      failureCallback?: () => void
    }>,
  ) {},
  /**
   * Changes the password of a logged-in customer. With `routeHome`, the form for an expired password then closes.
   * Otherwise the account settings open, unless the customer has left the form.
   */
  zolvaResetPassword(
    _state,
    _action: PayloadAction<{ oldPassword: string; newPassword: string; routeHome?: boolean }>,
  ) {},
  getZolvaResetPasswordSuccess() {},
  getZolvaResetPasswordFailure(state) {
    state.dialog = errorDialog
  },
  /** Postpones the change of an expired password. */
  skipPasswordChange() {},
  skipPasswordChangeSuccess() {},
  skipPasswordChangeFailure() {},
  /** Checks the identity of a customer who registers, and opens the screen for the one-time password. */
  setRegistrationDetails(
    _state,
    _action: PayloadAction<Omit<RegistrationDetails, 'tempJwtToken' | 'username' | 'password'>>,
  ) {},
  setRegistrationDetailsSuccess(state, { payload }: PayloadAction<Omit<RegistrationDetails, 'username' | 'password'>>) {
    Object.assign(
      state.registrationDetails,
      pick(payload, ['loanAccountNo', 'customerId', 'dob', 'email', 'mobile', 'tempJwtToken']),
    )
  },
  /** Registers the customer with this user name and password. Then logs them in, unless they have left the form. */
  setLoginCredentials(_state, _action: PayloadAction<{ username: string; password: string }>) {},
  setLoginCredentialsSuccess(state, { payload }: PayloadAction<{ username: string; password: string }>) {
    Object.assign(state.registrationDetails, pick(payload, ['username', 'password']))
  },
  resetRegistrationDetails(state) {
    state.registrationDetails = zolvaState.registrationDetails
  },
  /**
   * Checks the identity of a customer who has forgotten the password, and opens the screen for the one-time password.
   */
  verifyForgetPassword(_state, _action: PayloadAction<RecoveryRequest>) {},
  verifyForgetPasswordSuccess(state, { payload }: PayloadAction<ForgotPasswordResetInfo>) {
    state.forgotPasswordResetInfo = pick(payload, [
      'username',
      'dob',
      'mobile',
      'customerId',
      'loanAccountNo',
      'forgotUsername',
      'tempJwtToken',
      'resultStatus',
    ])
  },
  verifyForgetPasswordFailure() {},
  /** Replaces a forgotten password. */
  forgotPasswordReset(
    _state,
    _action: PayloadAction<{
      dob: string
      mobile: string
      password: string
      rePassword: string
      tempJwtToken: string
      username: string
    }>,
  ) {},
  forgotPasswordResetSuccess() {},
  forgotPasswordResetFailure() {},
  /** Checks the identity of a customer who has forgotten the user name. The lender then sends it to their phone. */
  verifyForgetUsername(_state, _action: PayloadAction<RecoveryRequest>) {},
  verifyForgetUsernameSuccess(_state, _action: PayloadAction<RecoveryRequest>) {},
  verifyForgetUsernameFailure() {},
} satisfies ZolvaReducers
