import { call, put } from 'typed-redux-saga'
import { keepLogin, NO_PASSWORD } from '@/account/biometry/biometry'
import { whenCloseDeviceUnbind } from '@/account/deviceBinding/popUps'
import { keepReLogin } from '@/account/deviceBinding/reLogin'
import { setPasskeyLocalConfigEnabled, setPasskeyUsedInDevice } from '@/account/passkey/passkeySlice'
import {
  setPromptDeviceBound,
  setPromptIsLogin,
  setPromptLoginWithPasskey,
  setPromptNextRoute,
  setPromptPasskeySupported,
} from '@/account/prompt/promptSlice'
import type { LoginPayload, SignInResult } from '@/account/types'
import { handleLoginSuccess, setZolvaLoginFailure, setZolvaLoginSuccess, type zolvaLogin } from '@/account/zolvaSlice'
import { changeLoading } from '@/core/appSlice'
import { ClarityService, type AnonymousReason } from '@/core/clarityService'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import { goBack, navigate } from '@/core/navigation'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { STORAGES } from '@/core/tables/storageKeys'
import { storage } from '@/platform/storage'
import { AccountService } from './accountService'
import { showAlert } from '@/core/alerts'
import { lastCustomer } from './lastCustomer'
import { readToken } from './token'
import { readUserInfo } from './userInfo'

/** Every login goes this way. It tells whether the gateway let the customer in; the accounts are still to come then. */
export function* zolvaLoginAction({ payload: login }: ReturnType<typeof zolvaLogin>) {
  yield* put(changeLoading(true))
  let reply
  try {
    reply = yield* call(AccountService.zolvaLogin, login)
  } catch {
    // The client tells why.
    yield* giveUp('UNKNOWN_ERROR')
    return false
  }

  const { status, data } = reply
  const claims = status.status === 200 && data?.authenticated ? readToken(data.jwt) : undefined
  if (data && claims) {
    const loginPayload = login.username ? login : { ...login, username: claims.userName, password: NO_PASSWORD }
    void ClarityService.startAuthenticatedSession(loginPayload.username ?? '', data.jwt)
    // The overlay stays until the accounts are there.
    yield* put(handleLoginSuccess({ loginPayload, responseData: { ...data, expiryTime: claims.exp } }))
    return true
  }

  const refusal = data?.resultStatus
  if (refusal === 'INVALID_CREDENTIAL' || refusal === 'USERNAME_LOCK') {
    REFUSALS[refusal]()
    yield* giveUp(refusal)
  } else if (data?.deviceBindingMisMatched) {
    yield* put(changeLoading(false))
    offerBinding(login)
  } else {
    showAlert({ message: 'common:SERVER_ERROR' })
    yield* giveUp('SERVER_ERROR')
  }
  return false
}

function* giveUp(reason: AnonymousReason) {
  void ClarityService.startAnonymousSession(reason)
  yield* put(setZolvaLoginFailure())
  yield* put(changeLoading(false))
}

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

/** The account opens on one device only. */
const offerBinding = (login: LoginPayload) =>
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
        keepReLogin(login)
        navigate(ROUTES.DeviceBindingUnbind, {
          onPressRightBtn: () => whenCloseDeviceUnbind({ navigate, goBack }, giveUpBinding),
        })
      },
      secondaryBtnOnClick() {
        goBack()
        giveUpBinding()
      },
    },
  )

const giveUpBinding = () => void store.dispatch(setZolvaLoginFailure())

/** Opens the session, unless the account was terminated, and leaves what the next login begins with. */
export function* handleAfterLoginSuccess({ payload }: ReturnType<typeof handleLoginSuccess>) {
  const { loginPayload, responseData } = payload
  yield* put(changeLoading(true))
  yield* put(setPromptIsLogin(true))
  let userInfo
  try {
    userInfo = yield* call(readUserInfo, responseData.jwt)
  } catch {
    yield* turnAway()
    return
  }
  if (userInfo?.accountDetails[0]?.accountRawStatus?.includes('TM')) {
    showAlert({
      header: 'zolva:suspended_terminated_popup_title',
      message: 'zolva:suspended_terminated_popup_desc',
      primaryBtnTitle: 'zolva:ok_got_it',
    })
    yield* turnAway('USER_TERMINATED')
    return
  }

  yield* leaveForPrompts(loginPayload, responseData)
  const { username = '', password = '' } = loginPayload
  // The accounts are loaded from here on, beside what follows.
  yield* put(setZolvaLoginSuccess({ ...responseData, username }))
  try {
    yield* keepLogin(username, password)
    if (userInfo) yield* call(lastCustomer.keep, username, userInfo)
    else yield* call(lastCustomer.forget)
    yield* call(storage.set, STORAGES.LOGIN_TIME, new Date().toISOString())
  } catch (error) {
    captureErrorWithExtraData(error)
  }
}

function* turnAway(reason?: AnonymousReason) {
  yield* put(setPromptIsLogin(false))
  if (reason) void ClarityService.startAnonymousSession(reason)
  yield* put(setZolvaLoginFailure())
  yield* put(changeLoading(false))
}

function* leaveForPrompts({ passkey, nextRoute }: LoginPayload, { deviceBound, passkeySupported }: SignInResult) {
  yield* put(setPromptDeviceBound(!!deviceBound))
  yield* put(setPromptLoginWithPasskey(!!passkey))
  yield* put(setPasskeyUsedInDevice(!!passkey))
  yield* put(setPromptPasskeySupported(!!passkeySupported))
  yield* put(setPromptNextRoute(nextRoute))
  yield* put(setPasskeyLocalConfigEnabled(!!passkeySupported))
}
