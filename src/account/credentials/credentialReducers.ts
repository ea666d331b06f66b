import type { PayloadAction } from '@reduxjs/toolkit'
import type { RecoveryRequest, RegistrationDetails } from '@/account/types'
import { errorDialog, type Reducers } from '@/account/reducers'
import { zolvaState, type ForgotPasswordResetInfo } from '@/account/zolvaState'
import { pick } from '@/core/pick'

export const credentialReducers = {
  zolvaVerifyCurrentPassword(
    _state,
    _action: PayloadAction<{
      username: string
      currentPassword: string
      /** Opens the screen for the new password. Without it, the calling screen goes on in `successCallback`. */
      routeNext?: boolean
      successCallback?: () => void
      failureCallback?: () => void
    }>,
  ) {},
  zolvaResetPassword(
    _state,
    _action: PayloadAction<{ oldPassword: string; newPassword: string; routeHome?: boolean }>,
  ) {},
  getZolvaResetPasswordSuccess() {},
  getZolvaResetPasswordFailure(state) {
    state.dialog = errorDialog
  },
  skipPasswordChange() {},
  skipPasswordChangeSuccess() {},
  skipPasswordChangeFailure() {},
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
  setLoginCredentials(_state, _action: PayloadAction<{ username: string; password: string }>) {},
  setLoginCredentialsSuccess(state, { payload }: PayloadAction<{ username: string; password: string }>) {
    Object.assign(state.registrationDetails, pick(payload, ['username', 'password']))
  },
  resetRegistrationDetails(state) {
    state.registrationDetails = zolvaState.registrationDetails
  },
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
  verifyForgetUsername(_state, _action: PayloadAction<RecoveryRequest>) {},
  verifyForgetUsernameSuccess(_state, _action: PayloadAction<RecoveryRequest>) {},
  verifyForgetUsernameFailure() {},
} satisfies Reducers
