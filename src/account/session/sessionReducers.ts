import type { PayloadAction } from '@reduxjs/toolkit'
import type { LoginPayload, SignedIn } from '@/account/types'
import type { Reducers } from '@/account/reducers'
import { pick } from '@/core/pick'
import { zolvaState } from '@/account/zolvaState'

/** What the login screen says of whoever was here last. */
const GREETED_BY = ['sex', 'surnameEn', 'surnameCn', 'givenNameEn', 'givenNameChi'] as const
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

/** Whether the customer is still where the login began. Whoever has opened something else since stays there. */
type Beginning = { isStillThere?: () => boolean }

export const sessionReducers = {
  zolvaLogin(_state, _action: PayloadAction<LoginPayload>) {},
  handleLoginSuccess(
    _state,
    _action: PayloadAction<{ loginPayload: LoginPayload; responseData: SignedIn } & Beginning>,
  ) {},
  setZolvaLoginSuccess(
    state,
    {
      payload,
    }: PayloadAction<
      { authenticated: boolean; jwt: string; username?: string; customerId?: string; expiryTime?: number } & Beginning
    >,
  ) {
    state.isLogin = payload.authenticated
    state.jwt = payload.jwt
    state.jwtExpiryTime = payload.expiryTime
    // The names that greet the last customer are no longer those of whoever comes in.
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
    userInfo: userInfo && { ...NOTHING_ELSE, ...pick(userInfo, GREETED_BY) },
    username,
  }),
  setZolvaLogoutFailure() {},
  resetZolvaLogout: ({ eyeAmountShow }) => ({ ...zolvaState, eyeAmountShow }),
} satisfies Reducers
