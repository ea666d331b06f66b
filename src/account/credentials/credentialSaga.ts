import { call, put, select } from 'typed-redux-saga'
import { getOtpRequestSuccess, verifyOtpRequestSuccess, verifyOtpStatus } from '@/core/otpSlice'
import { AccountService } from '@/account/session/accountService'
import { showAlert, showTryLaterAlert } from '@/core/alerts'
import {
  forgotPasswordReset,
  forgotPasswordResetFailure,
  forgotPasswordResetSuccess,
  getZolvaResetPasswordFailure,
  getZolvaResetPasswordSuccess,
  jwtSelector,
  registrationDetailsSelector,
  resetRegistrationDetails,
  setAccountActive,
  setFirstTimeLogin,
  setLoginCredentials,
  setLoginCredentialsSuccess,
  setRegistrationDetails,
  setRegistrationDetailsSuccess,
  skipPasswordChange,
  skipPasswordChangeFailure,
  skipPasswordChangeSuccess,
  verifyForgetPassword,
  verifyForgetPasswordFailure,
  verifyForgetPasswordSuccess,
  verifyForgetUsername,
  verifyForgetUsernameFailure,
  verifyForgetUsernameSuccess,
  zolvaLogin,
  zolvaResetPassword,
  zolvaVerifyCurrentPassword,
} from '@/account/zolvaSlice'
import { changeLoading } from '@/core/appSlice'
import { captureErrorWithExtraData, type ApiResponse } from '@/core/gateway/httpService'
import { getLoanPrefix } from '@/core/helpers/loanTypes'
import { goBack, navigate, popTo } from '@/core/navigation'
import { ErrorConstants } from '@/core/tables/resultCodes'
import { ROUTES } from '@/core/tables/routes'
import { onEvery } from '@/core/workflow'
import { i18n } from '@/i18n/translator'
import { credentials } from '@/platform/credentials'
import { showErrorDialog } from '@/shared/flow/sessionDialogs'
import { toast } from '@/ui/feedback/toast'
import { showExpired, showInvalidInformation, showRefusal } from './credentialAlerts'
import { currentPassword } from './currentPassword'

const GOOD = '0'
const USERNAME_TAKEN = '-1'
const TOO_MANY_CODES = '21205'
const INVALID_LOAN_CODE = 'INVALID_LOAN_CODE'
/** Loans whose owners register elsewhere, whatever the gateway says. */
const NOT_IN_THE_APP = '58'

/** Registration, recovery and changes of the password. */
export function* credentialSaga() {
  yield* onEvery(setRegistrationDetails, setRegistrationDetailsAction)
  yield* onEvery(setLoginCredentials, setLoginCredentialsAction)
  yield* onEvery(verifyForgetPassword, verifyForgetPasswordAction)
  yield* onEvery(forgotPasswordReset, forgotPasswordResetAction)
  yield* onEvery(verifyForgetUsername, verifyForgetUsernameAction)
  yield* onEvery(zolvaVerifyCurrentPassword, zolvaVerifyCurrentPasswordAction)
  yield* onEvery(zolvaResetPassword, zolvaResetPasswordAction)
  yield* onEvery(skipPasswordChange, skipPasswordChangeAction)
}

const isGood = ({ status }: ApiResponse) => Number(status.status) === 200

/** Whoever has a loan and is recognised gets a one-time password, and chooses a user name after it. */
function* setRegistrationDetailsAction({ payload }: ReturnType<typeof setRegistrationDetails>) {
  yield* put(changeLoading(true))
  try {
    const { status, data } = yield* call(AccountService.verifySignUp, payload)
    const { resultStatus, otpPrefix, tempJwtToken = '', mobile = payload.mobile } = data ?? {}
    const isRecognised = resultStatus === GOOD
    if (isRecognised && getLoanPrefix(payload.loanAccountNo) === NOT_IN_THE_APP) {
      showInvalidInformation()
    } else if (isRecognised && otpPrefix && status.error !== INVALID_LOAN_CODE) {
      yield* put(setRegistrationDetailsSuccess({ ...payload, tempJwtToken, mobile }))
      yield* put(getOtpRequestSuccess({ mobile: payload.mobile, otpPrefix }))
      navigate(ROUTES.ZolvaRegistrationOTP, {
        usage: '',
        nextRoute: ROUTES.ZolvaCreateLoginCredentials,
        mobile: payload.mobile,
      })
    } else showRefusal(status.error)
  } catch {
    // The client tells why.
  } finally {
    yield* put(changeLoading(false))
  }
}

function* setLoginCredentialsAction({ payload }: ReturnType<typeof setLoginCredentials>) {
  yield* put(changeLoading(true))
  try {
    yield* put(setLoginCredentialsSuccess(payload))
    const { data } = yield* call(AccountService.zolvaSignUp, yield* select(registrationDetailsSelector))
    switch (data?.resultStatus) {
      case GOOD:
        return yield* logInAfterSignUp(payload)
      case USERNAME_TAKEN:
        showAlert({ message: 'zolva:username_already_registered' })
        break
      case ErrorConstants.INVALID_TEMP_JWT:
        showExpired(ROUTES.ZolvaRegistration)
        break
      default:
        navigate(ROUTES.AlertPopUp, { message: data?.resultStatus || i18n.t('common:DATA_ERROR') })
    }
  } catch {
    // The client tells why.
  }
  yield* put(changeLoading(false))
}

/**
 * The login takes the overlay over. Should it fail, the customer stands before the login screen and can try again: there
 * is nothing more to sign up for.
 */
function* logInAfterSignUp({ username, password }: { username: string; password: string }) {
  yield* put(resetRegistrationDetails())
  yield* put(setAccountActive(false))
  yield* put(setFirstTimeLogin(true))
  navigate(ROUTES.ZolvaLogin, { username })
  yield* put(zolvaLogin({ username, password }))
}

function* verifyForgetPasswordAction({ payload }: ReturnType<typeof verifyForgetPassword>) {
  yield* put(changeLoading(true))
  try {
    const { status, data } = yield* call(AccountService.verifyForgetPassword, payload)
    const { resultStatus = '', otpPrefix, tempJwtToken = '', mobile = payload.mobile } = data ?? {}
    if (status.status !== 200) {
      yield* put(verifyForgetPasswordFailure())
      showErrorDialog({ serverError: true })
    } else if (resultStatus === GOOD && otpPrefix) {
      yield* put(verifyOtpRequestSuccess(tempJwtToken))
      yield* put(verifyOtpStatus(true))
      yield* put(getOtpRequestSuccess({ mobile: payload.mobile, otpPrefix }))
      yield* put(verifyForgetPasswordSuccess({ ...payload, mobile, tempJwtToken, resultStatus }))
      navigate(ROUTES.OTPVerification, { usage: 'STL', nextRoute: ROUTES.ForgotPasswordReset, showStepLabel: false })
    } else if (resultStatus === TOO_MANY_CODES) {
      showTryLaterAlert()
      yield* put(verifyForgetPasswordFailure())
    } else showRefusal(status.error)
  } catch {
    yield* put(verifyForgetPasswordFailure())
  } finally {
    yield* put(changeLoading(false))
  }
}

function* forgotPasswordResetAction({ payload }: ReturnType<typeof forgotPasswordReset>) {
  yield* put(changeLoading(true))
  try {
    const reply = yield* call(AccountService.forgotPasswordReset, payload)
    const result = reply.data?.resultStatus
    if (isGood(reply) && result === GOOD) {
      yield* put(forgotPasswordResetSuccess())
      toast.show(i18n.t('forgotPassword:successful'))
      popTo(ROUTES.ZolvaLanding)
      return
    }
    yield* put(forgotPasswordResetFailure())
    if (result === ErrorConstants.INVALID_TEMP_JWT) showExpired(ROUTES.ForgotPassword)
    else showErrorDialog({ serverError: true })
  } catch {
    yield* put(forgotPasswordResetFailure())
  } finally {
    yield* put(changeLoading(false))
  }
}

/** The user name goes to the mobile number, never to the app. */
function* verifyForgetUsernameAction({ payload }: ReturnType<typeof verifyForgetUsername>) {
  yield* put(changeLoading(true))
  try {
    const { status, data } = yield* call(AccountService.verifyForgetUsername, payload)
    if (data?.resultStatus === GOOD) {
      yield* put(verifyForgetUsernameSuccess(payload))
      toast.show(i18n.t('forgotUsername:successful'))
      popTo(ROUTES.ZolvaLanding)
    } else if (status.error === INVALID_LOAN_CODE) showAlert({ message: 'common:DATA_ERROR' })
    else {
      showAlert({
        header: 'forgotUsername:popup_title',
        message: 'forgotUsername:popup_text',
        primaryBtnTitle: 'forgotUsername:popup_know',
      })
      yield* put(verifyForgetUsernameFailure())
    }
  } catch {
    yield* put(verifyForgetUsernameFailure())
  } finally {
    yield* put(changeLoading(false))
  }
}

function* zolvaVerifyCurrentPasswordAction({ payload }: ReturnType<typeof zolvaVerifyCurrentPassword>) {
  const { routeNext, whenSuccess, whenFailed, ...typed } = payload
  let isProved = false
  yield* put(changeLoading(true))
  try {
    const token = yield* select(jwtSelector)
    isProved = isGood(yield* call(AccountService.zolvaVerifyCurrentPassword, typed, token))
    if (!isProved) {
      showAlert({
        header: 'resetPassword:invalid_password',
        message: 'resetPassword:current_password_not_match',
        primaryBtnTitle: 'zolva:ok_got_it',
      })
    }
  } catch {
    // The client tells why.
  }
  if (isProved && routeNext) {
    currentPassword.keep(typed.currentPassword)
    navigate(ROUTES.ZolvaSetNewPassword)
  }
  yield* put(changeLoading(false))
  if (isProved) whenSuccess?.()
  else whenFailed?.()
}

function* zolvaResetPasswordAction({ payload }: ReturnType<typeof zolvaResetPassword>) {
  const { oldPassword, newPassword, routeHome } = payload
  yield* put(changeLoading(true))
  try {
    const token = yield* select(jwtSelector)
    const reply = yield* call(AccountService.zolvaResetPassword, { oldPassword, newPassword }, token)
    if (!isGood(reply)) {
      yield* put(getZolvaResetPasswordFailure())
      showErrorDialog({ serverError: true })
      return
    }
    yield* put(getZolvaResetPasswordSuccess())
    toast.show(i18n.t('resetPassword:successful_message'))
    goBack()
    if (!routeHome) {
      goBack()
      navigate(ROUTES.ZolvaAccountSettings)
    }
    yield* call(storeNewPassword, newPassword)
  } catch {
    yield* put(getZolvaResetPasswordFailure())
  } finally {
    yield* put(changeLoading(false))
  }
}

/** The biometric login goes on with it. */
async function storeNewPassword(password: string) {
  try {
    const stored = await credentials.get()
    if (stored) await credentials.set(stored.username, password)
  } catch (error) {
    captureErrorWithExtraData(error)
  }
}

function* skipPasswordChangeAction() {
  yield* put(changeLoading(true))
  try {
    const reply = yield* call(AccountService.zolvaSkipChangePassword, yield* select(jwtSelector))
    if (isGood(reply)) {
      yield* put(skipPasswordChangeSuccess())
      goBack()
    } else {
      yield* put(skipPasswordChangeFailure())
      showErrorDialog({ serverError: true })
    }
  } catch {
    yield* put(skipPasswordChangeFailure())
  } finally {
    yield* put(changeLoading(false))
  }
}
