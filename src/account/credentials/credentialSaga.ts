import { call, put, select } from 'typed-redux-saga'
import { callGatewayAsCustomer, commitAsCustomer } from '@/account/customerRequests'
import { getStoredLogin } from '@/account/biometry/biometry'
import { showFormResult } from '@/account/changes/showFormResult'
import { endSession } from '@/account/session/endSession'
import {
  forgotPasswordReset,
  forgotPasswordResetFailure,
  forgotPasswordResetSuccess,
  getZolvaResetPasswordFailure,
  getZolvaResetPasswordSuccess,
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
  usernameSelector,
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
import { showAlert } from '@/core/alerts'
import { callGateway, showFailure } from '@/core/callGateway'
import { commit } from '@/core/commit'
import { isRejectedByLender } from '@/core/gateway/answers'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import { getLoanPrefix } from '@/core/helpers/loanTypes'
import { closeScreen, trackCurrentScreen, navigate, popTo } from '@/core/navigation'
import { getOtpRequestSuccess, verifyOtpRequestSuccess, verifyOtpStatus } from '@/core/otpSlice'
import { store } from '@/core/store'
import { STATUS_ERRORS, ErrorConstants, RESULT_CODES } from '@/core/tables/resultCodes'
import { ROUTES } from '@/core/tables/routes'
import { onEvery, onLeading } from '@/core/sagaWatchers'
import { i18n } from '@/i18n/translator'
import { credentials } from '@/platform/credentials'
import { startOver } from '@/shared/flow/flowReset'
import { toast } from '@/ui/feedback/toast'
import { showOtpCheckExpired, showInvalidInformation, showIdentityRefusal } from './credentialAlerts'
import { CredentialService } from './credentialService'
import { currentPassword } from './currentPassword'

/** Customers whose loan number has this prefix can't register in the app, even if the lender recognises them. */
const PREFIX_WITHOUT_REGISTRATION = '58'

/** Handles the redux actions for registration, for forgotten user names and passwords, and for password changes. */
export function* credentialSaga() {
  yield* onEvery(setRegistrationDetails, setRegistrationDetailsAction)
  yield* onLeading(setLoginCredentials, setLoginCredentialsAction)
  yield* onEvery(verifyForgetPassword, verifyForgetPasswordAction)
  yield* onLeading(forgotPasswordReset, forgotPasswordResetAction)
  yield* onEvery(verifyForgetUsername, verifyForgetUsernameAction)
  yield* onEvery(zolvaVerifyCurrentPassword, zolvaVerifyCurrentPasswordAction)
  yield* onLeading(zolvaResetPassword, zolvaResetPasswordAction)
  yield* onEvery(skipPasswordChange, skipPasswordChangeAction)
}

/**
 * Checks a new customer's identity and opens the screen for the one-time password. After that the customer chooses a
 * user name.
 */
function* setRegistrationDetailsAction({ payload }: ReturnType<typeof setRegistrationDetails>) {
  const isHere = trackCurrentScreen()
  const answer = yield* callGateway(() => CredentialService.verifySignUp(payload))
  if (!isHere()) return
  const isKnown = answer.outcome === 'good'
  if (isKnown && getLoanPrefix(payload.loanAccountNo) === PREFIX_WITHOUT_REGISTRATION) return showInvalidInformation()
  const { error } = isKnown ? answer.data : answer
  const refusal = { outcome: 'refused', status: 200, error, isShown: false } as const
  // Checked first, because other alerts invite the customer to try again. That can't help with the wrong kind of loan.
  if (error === STATUS_ERRORS.INVALID_LOAN_CODE) return showIdentityRefusal(refusal)
  if (!isKnown) return showIdentityRefusal(answer)
  const { otpPrefix, tempJwtToken, mobile = payload.mobile } = answer.data
  if (!otpPrefix || !tempJwtToken) return showIdentityRefusal(refusal)
  const keepDetails = () => store.dispatch(setRegistrationDetailsSuccess({ ...payload, tempJwtToken, mobile }))
  keepDetails()
  yield* put(getOtpRequestSuccess({ mobile: payload.mobile, otpPrefix }))
  if (!isHere()) return
  navigate(ROUTES.ZolvaRegistrationOTP, {
    usage: '',
    nextRoute: ROUTES.ZolvaCreateLoginCredentials,
    beforeNext: keepDetails,
    mobile: payload.mobile,
  })
}

function* setLoginCredentialsAction({ payload }: ReturnType<typeof setLoginCredentials>) {
  const isHere = trackCurrentScreen()
  yield* put(setLoginCredentialsSuccess(payload))
  const details = yield* select(registrationDetailsSelector)
  const answer = yield* commit(() => CredentialService.signUp(details), {
    checkOutcome: () => openLoginToCheck(payload.username),
  })
  if (answer.outcome === 'good') return yield* logInAfterSignUp(payload, isHere)
  const { code } = answer
  showFailure(
    answer,
    {
      [RESULT_CODES.USERNAME_TAKEN]: () => showAlert({ message: 'zolva:username_already_registered' }),
      [ErrorConstants.INVALID_TEMP_JWT]: () => showOtpCheckExpired(ROUTES.ZolvaRegistration),
    },
    code ? () => navigate(ROUTES.AlertPopUp, { message: code }) : undefined,
  )
}

const SIGN_UP_PAGES = [
  ROUTES.ZolvaLogin,
  ROUTES.ZolvaRegistration,
  ROUTES.ZolvaRegistrationOTP,
  ROUTES.ZolvaCreateLoginCredentials,
] as const

/**
 * Opens the login screen and logs the new customer in. If the login fails, they can repeat it there and needn't
 * register again. If the customer has left the form, the login screen takes its place, and they log in themselves.
 */
function* logInAfterSignUp({ username, password }: { username: string; password: string }, isHere: () => boolean) {
  yield* put(resetRegistrationDetails())
  yield* put(setAccountActive(false))
  yield* put(setFirstTimeLogin(true))
  if (!isHere()) return showFormResult(SIGN_UP_PAGES, ROUTES.ZolvaLogin, { username })
  navigate(ROUTES.ZolvaLogin, { username })
  yield* put(zolvaLogin({ username, password }))
}

function* verifyForgetPasswordAction({ payload }: ReturnType<typeof verifyForgetPassword>) {
  const isHere = trackCurrentScreen()
  const answer = yield* callGateway(() => CredentialService.verifyForgetPassword(payload))
  if (!isHere()) return
  if (answer.outcome !== 'good') {
    yield* put(verifyForgetPasswordFailure())
    return showIdentityRefusal(answer)
  }
  const { resultStatus, otpPrefix, tempJwtToken, mobile = payload.mobile } = answer.data
  yield* put(verifyOtpRequestSuccess(tempJwtToken))
  yield* put(verifyOtpStatus(true))
  yield* put(getOtpRequestSuccess({ mobile: payload.mobile, otpPrefix }))
  yield* put(verifyForgetPasswordSuccess({ ...payload, mobile, tempJwtToken, resultStatus }))
  if (!isHere()) return
  navigate(ROUTES.OTPVerification, { usage: 'STL', nextRoute: ROUTES.ForgotPasswordReset, showStepLabel: false })
}

function* forgotPasswordResetAction({ payload }: ReturnType<typeof forgotPasswordReset>) {
  const isHere = trackCurrentScreen()
  const answer = yield* commit(() => CredentialService.forgotPasswordReset(payload), {
    checkOutcome: () => openLoginToCheck(payload.username),
  })
  if (answer.outcome !== 'good') {
    yield* put(forgotPasswordResetFailure())
    return showFailure(answer, { [ErrorConstants.INVALID_TEMP_JWT]: () => showOtpCheckExpired(ROUTES.ForgotPassword) })
  }
  yield* put(forgotPasswordResetSuccess())
  toast.show(i18n.t('forgotPassword:successful'))
  if (isHere()) popTo(ROUTES.ZolvaLanding)
  else {
    closeScreen(ROUTES.ForgotPasswordReset)
    closeScreen(ROUTES.ForgotPassword)
  }
  yield* call(storeNewPassword, payload)
}

function* verifyForgetUsernameAction({ payload }: ReturnType<typeof verifyForgetUsername>) {
  const isHere = trackCurrentScreen()
  const answer = yield* callGateway(() => CredentialService.verifyForgetUsername(payload))
  if (answer.outcome !== 'good') {
    yield* put(verifyForgetUsernameFailure())
    return showFailure(
      answer,
      { [STATUS_ERRORS.INVALID_LOAN_CODE]: () => showAlert({ message: 'common:DATA_ERROR' }) },
      isRejectedByLender(answer) ? showUnknownCustomer : undefined,
    )
  }
  yield* put(verifyForgetUsernameSuccess(payload))
  toast.show(i18n.t('forgotUsername:successful'))
  if (isHere()) popTo(ROUTES.ZolvaLanding)
  else closeScreen(ROUTES.ForgotUsername)
}

const showUnknownCustomer = () =>
  showAlert({
    header: 'forgotUsername:popup_title',
    message: 'forgotUsername:popup_text',
    primaryBtnTitle: 'forgotUsername:popup_know',
  })

function* zolvaVerifyCurrentPasswordAction({ payload }: ReturnType<typeof zolvaVerifyCurrentPassword>) {
  const { routeNext, successCallback, failureCallback, ...typed } = payload
  const isHere = trackCurrentScreen()
  const answer = yield* callGatewayAsCustomer(token => CredentialService.verifyCurrentPassword(typed, token))
  if (answer.outcome !== 'good') {
    showFailure(answer, {}, isRejectedByLender(answer) ? showWrongPassword : undefined)
    return failureCallback?.()
  }
  if (routeNext && isHere()) {
    currentPassword.keep(typed.currentPassword)
    navigate(ROUTES.ZolvaSetNewPassword)
  }
  successCallback?.()
}

const showWrongPassword = () =>
  showAlert({
    header: 'resetPassword:invalid_password',
    message: 'resetPassword:current_password_not_match',
    primaryBtnTitle: 'zolva:ok_got_it',
  })

function* zolvaResetPasswordAction({ payload }: ReturnType<typeof zolvaResetPassword>) {
  const { oldPassword, newPassword, routeHome } = payload
  const isHere = trackCurrentScreen()
  const username = yield* select(usernameSelector)
  const answer = yield* commitAsCustomer(
    token => CredentialService.changePassword({ oldPassword, newPassword }, token),
    { checkOutcome: () => openLoginToCheck(username) },
  )
  if (answer.outcome !== 'good') {
    yield* put(getZolvaResetPasswordFailure())
    return showFailure(answer)
  }
  yield* put(getZolvaResetPasswordSuccess())
  toast.show(i18n.t('resetPassword:successful_message'))
  if (routeHome) closeScreen(ROUTES.ZolvaChangePassword)
  else {
    const isWatched = isHere()
    closeScreen(ROUTES.ZolvaSetNewPassword)
    closeScreen(ROUTES.ZolvaResetPassword)
    if (isWatched) navigate(ROUTES.ZolvaAccountSettings)
  }
  yield* call(storeNewPassword, { username, password: newPassword })
}

/**
 * Logs out and opens the login screen. The answer to a registration or a new password was lost, so the customer tries
 * there which login is valid.
 */
function openLoginToCheck(username: string) {
  endSession()
  startOver(ROUTES.Zolva, ROUTES.ZolvaLanding, { name: ROUTES.ZolvaLogin, params: { username } })
}

/**
 * Stores the new password for the biometric login, which would otherwise repeat the old one. Does nothing if the stored
 * login is another customer's.
 */
async function storeNewPassword({ username, password }: { username: string; password: string }) {
  try {
    const stored = await getStoredLogin()
    if (stored?.username === username) await credentials.set(username, password)
  } catch (error) {
    captureErrorWithExtraData(error)
  }
}

function* skipPasswordChangeAction() {
  const answer = yield* callGatewayAsCustomer(CredentialService.skipPasswordChange)
  if (answer.outcome !== 'good') {
    yield* put(skipPasswordChangeFailure())
    return showFailure(answer)
  }
  yield* put(skipPasswordChangeSuccess())
  closeScreen(ROUTES.ZolvaChangePassword)
}
