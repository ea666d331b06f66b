import type { PayloadAction } from '@reduxjs/toolkit'
import type { LoginPayload, SuccessfulLogin } from '@/account/types'
import type { Reducers } from '@/account/reducers'
import { pick } from '@/core/pick'
import { zolvaState } from '@/account/zolvaState'

/** The fields that the login screen greets the last customer with. */
const GREETING_FIELDS = ['sex', 'surnameEn', 'surnameCn', 'givenNameEn', 'givenNameChi'] as const
const NOTHING_ELSE = {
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
  handleLoginSuccess(
    _state,
    _action: PayloadAction<{ loginPayload: LoginPayload; responseData: SuccessfulLogin } & LoginOrigin>,
  ) {},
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
    // `userInfo` still holds the names of the last customer.
    if (payload.username && payload.username !== state.username) state.userInfo = null
    state.username = payload.username || state.username
    state.customerId = payload.customerId || state.customerId
    state.isLogout = false
  },
  setZolvaLoginFailure() {},
  zolvaLogout(_state, _action: PayloadAction<{ routeToLogin: boolean }>) {},
  setZolvaLogoutSuccess: ({ eyeAmountShow, userInfo, username }) => ({
    ...zolvaState,
    eyeAmountShow,
    userInfo: userInfo && { ...NOTHING_ELSE, ...pick(userInfo, GREETING_FIELDS) },
    username,
  }),
  setZolvaLogoutFailure() {},
  resetZolvaLogout: ({ eyeAmountShow }) => ({ ...zolvaState, eyeAmountShow }),
} satisfies Reducers
