import type { PayloadAction } from '@reduxjs/toolkit'
import type { LoginPayload, SuccessfulLogin } from '@/account/types'
import type { ZolvaReducers } from '@/account/reducers'
import { pick } from '@/core/pick'
import { zolvaState } from '@/account/zolvaState'

/** The fields that the login screen needs to greet the last customer. */
const GREETING_FIELDS = ['sex', 'surnameEn', 'surnameCn', 'givenNameEn', 'givenNameChi'] as const
const EMPTY_FIELDS = {
  email: '',
  mobile: '',
  customerId: '',
  greetingStr: '',
  greetingStrEn: '',
  eStatement: '',
  passwordExpired: false,
  accountDetails: [],
}

/**
 * `isStillThere` returns whether the customer is still on the screen where the login began. If not, the login opens no
 * other screen.
 */
type LoginOrigin = { isStillThere?: () => boolean }

export const sessionReducers = {
  zolvaLogin(_state, _action: PayloadAction<LoginPayload>) {},
  /** Opens the session after the lender has accepted the login. */
  handleLoginSuccess(
    _state,
    _action: PayloadAction<{ loginPayload: LoginPayload; responseData: SuccessfulLogin } & LoginOrigin>,
  ) {},
  /** Stores the session and starts to load the accounts. */
  setZolvaLoginSuccess(
    state,
    {
      payload,
    }: PayloadAction<
      { authenticated: boolean; jwt: string; username?: string; customerId?: string; expiryTime?: number } & LoginOrigin
    >,
  ) {
    state.isLogin = payload.authenticated
    state.jwt = payload.jwt
    state.jwtExpiryTime = payload.expiryTime
    // `userInfo` still has the names of the last customer.
    if (payload.username && payload.username !== state.username) state.userInfo = null
    state.username = payload.username || state.username
    state.customerId = payload.customerId || state.customerId
    state.isLogout = false
  },
  setZolvaLoginFailure() {},
  /** Logs the customer out. With `routeToLogin`, the login screen opens. */
  zolvaLogout(_state, _action: PayloadAction<{ routeToLogin: boolean }>) {},
  /** Clears everything except what the login screen needs to greet the customer, and whether amounts are shown. */
  setZolvaLogoutSuccess: ({ eyeAmountShow, userInfo, username }) => ({
    ...zolvaState,
    eyeAmountShow,
    userInfo: userInfo && { ...EMPTY_FIELDS, ...pick(userInfo, GREETING_FIELDS) },
    username,
  }),
  setZolvaLogoutFailure() {},
  /** Clears the last customer too, so that another one can log in. */
  resetZolvaLogout: ({ eyeAmountShow }) => ({ ...zolvaState, eyeAmountShow }),
} satisfies ZolvaReducers
