import { call, put, select } from 'typed-redux-saga'
import { disableOutdatedBiometricLogin } from '@/account/biometry/biometricLogin'
import { storeLogin, NO_PASSWORD } from '@/account/biometry/biometry'
import { whenCloseDeviceUnbind } from '@/account/deviceBinding/popUps'
import { storeRefusedLogin } from '@/account/deviceBinding/refusedLogin'
import { setPasskeyLocalConfigEnabled, setPasskeyUsedInDevice } from '@/account/passkey/passkeySlice'
import {
  setPromptDeviceBound,
  setPromptIsLogin,
  setPromptLoginWithPasskey,
  setPromptNextRoute,
  setPromptPasskeySupported,
} from '@/account/prompt/promptSlice'
import type { LoginPayload, SuccessfulLogin } from '@/account/types'
import { handleLoginSuccess, setZolvaLoginFailure, setZolvaLoginSuccess, type zolvaLogin } from '@/account/zolvaSlice'
import { showAlert } from '@/core/alerts'
import { callGateway, showFailure } from '@/core/callGateway'
import { ClarityService, type AnonymousReason } from '@/core/clarityService'
import type { Failure } from '@/core/gateway/answers'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import { trackCurrentScreen, goBack, navigate } from '@/core/navigation'
import { flag, parseOrUndefined, record } from '@/core/shapes'
import { withOverlaySaga } from '@/core/overlay'
import { store } from '@/core/store'
import { RESULT_CODES } from '@/core/tables/resultCodes'
import { ROUTES } from '@/core/tables/routes'
import { STORAGES } from '@/core/tables/storageKeys'
import { storage } from '@/platform/storage'
import { endFlowsAtLogin, getLoggedInCustomerId } from '@/shared/flow/flows'
import { AccountService } from './accountService'
import { endSession } from './endSession'
import { lastCustomer } from './lastCustomer'

/** Sends a login to the lender. The loading overlay stays until the accounts have loaded or the login has failed. */
export const zolvaLoginAction = ({ payload }: ReturnType<typeof zolvaLogin>) => withOverlaySaga(() => logIn(payload))

function* logIn(login: LoginPayload) {
  const isStillThere = trackCurrentScreen()
  const answer = yield* callGateway(() => AccountService.zolvaLogin(login))
  if (answer.outcome === 'good') {
    const { data: responseData } = answer
    const loginPayload = login.username ? login : { ...login, username: responseData.userName, password: NO_PASSWORD }
    void ClarityService.startAuthenticatedSession(loginPayload.username ?? '', responseData.jwt)
    return yield* put(handleLoginSuccess({ loginPayload, responseData, isStillThere }))
  }
  const reason = reasonOf(answer)
  if (reason === 'SERVER_ERROR' && isBoundElsewhere(answer)) return offerDeviceBinding(login)
  if (login.isRepeated && reason === RESULT_CODES.INVALID_CREDENTIAL)
    yield* disableOutdatedBiometricLogin(login.nextRoute)
  else showFailure(answer, REFUSALS)
  void ClarityService.startAnonymousSession(reason)
  yield* put(setZolvaLoginFailure())
}

function reasonOf({ code, isShown }: Failure): AnonymousReason {
  if (code === RESULT_CODES.INVALID_CREDENTIAL || code === RESULT_CODES.USERNAME_LOCK) return code
  return isShown ? 'UNKNOWN_ERROR' : 'SERVER_ERROR'
}

const bindingMismatch = record({ deviceBindingMisMatched: flag })
const isBoundElsewhere = ({ data }: Failure) => !!parseOrUndefined(bindingMismatch, data)?.deviceBindingMisMatched

const REFUSALS = {
  INVALID_CREDENTIAL: () =>
    showAlert({
      header: 'zolva:info_invalid',
      message: 'zolva:incorrect_credentials',
      primaryBtnTitle: 'zolva:ok_got_it',
    }),
  USERNAME_LOCK: () =>
    showAlert(
      {
        header: 'zolva:account_was_locked',
        message: 'zolva:account_lock_desc',
        primaryBtnTitle: 'zolva:ok_got_it',
        secondaryBtnTitle: 'zolva:forgot_pass',
      },
      {
        secondaryBtnOnClick() {
          goBack()
          navigate(ROUTES.Zolva, { screen: ROUTES.ForgotPassword })
        },
      },
    ),
}

/** Shows an alert that offers to bind the account to this device. An account can be used on one device only. */
const offerDeviceBinding = (login: LoginPayload) =>
  showAlert(
    {
      header: 'notification:device_bound_mismatch_popup.title',
      message: 'notification:device_bound_mismatch_popup.description',
      primaryBtnTitle: 'notification:device_bound_mismatch_popup.bindANewDevice',
      secondaryBtnTitle: 'notification:device_bound_mismatch_popup.okBtn',
    },
    {
      showCloseIcon: false,
      primaryBtnOnClick() {
        goBack()
        storeRefusedLogin(login)
        navigate(ROUTES.DeviceBindingUnbind, {
          onPressRightBtn: () => whenCloseDeviceUnbind(cancelBinding),
        })
      },
      secondaryBtnOnClick() {
        goBack()
        cancelBinding()
      },
    },
  )

const cancelBinding = () => void store.dispatch(setZolvaLoginFailure())

type LoginSuccess = ReturnType<typeof handleLoginSuccess>['payload']

/**
 * Completes a login that the lender has accepted. Loads the accounts, stores the session, and stores the login on the
 * phone for the next time. If the accounts can't be loaded or the account was terminated, the login fails with a
 * message.
 */
export function* handleAfterLoginSuccess({ payload }: ReturnType<typeof handleLoginSuccess>) {
  const opened = yield* withOverlaySaga(() => openSession(payload))
  if (!opened) return
  const { userInfo } = opened
  const { username = '', password = '' } = payload.loginPayload
  try {
    yield* storeLogin(username, password)
    if (userInfo) yield* call(lastCustomer.store, username, userInfo)
    else yield* call(lastCustomer.clear)
    yield* call(storage.set, STORAGES.LOGIN_TIME, new Date().toISOString())
  } catch (error) {
    captureErrorWithExtraData(error)
    yield* call(lastCustomer.clearUnless, username)
  }
}

function* openSession({ loginPayload, responseData, isStillThere }: LoginSuccess) {
  yield* put(setPromptIsLogin(true))
  const answer = yield* callGateway(() => AccountService.getZolvaUserInfo(responseData.jwt))
  if (answer.outcome !== 'good') {
    showFailure(answer)
    return yield* rejectLogin()
  }
  const { userInfo } = answer.data
  if (userInfo?.accountDetails[0]?.accountRawStatus?.includes('TM')) {
    showAlert({
      header: 'zolva:suspended_terminated_popup_title',
      message: 'zolva:suspended_terminated_popup_desc',
      primaryBtnTitle: 'zolva:ok_got_it',
    })
    return yield* rejectLogin('USER_TERMINATED')
  }

  const customerId = userInfo?.customerId ?? ''
  const before = yield* select(getLoggedInCustomerId)
  // The login may have waited for a one-time password while another customer logged in.
  if (before !== null && before !== customerId) endSession()
  endFlowsAtLogin(customerId)
  yield* storePromptState(loginPayload, responseData)
  // This action also starts to load the accounts, while the login is still being stored.
  const { username = '' } = loginPayload
  yield* put(setZolvaLoginSuccess({ ...responseData, username, customerId, isStillThere }))
  return { userInfo }
}

function* rejectLogin(reason?: AnonymousReason) {
  yield* put(setPromptIsLogin(false))
  if (reason) void ClarityService.startAnonymousSession(reason)
  yield* put(setZolvaLoginFailure())
}

function* storePromptState({ passkey, nextRoute }: LoginPayload, { deviceBound, passkeySupported }: SuccessfulLogin) {
  yield* put(setPromptDeviceBound(!!deviceBound))
  yield* put(setPromptLoginWithPasskey(!!passkey))
  yield* put(setPasskeyUsedInDevice(!!passkey))
  yield* put(setPromptPasskeySupported(!!passkeySupported))
  yield* put(setPromptNextRoute(nextRoute))
  yield* put(setPasskeyLocalConfigEnabled(!!passkeySupported))
}
