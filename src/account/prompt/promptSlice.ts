import { createSlice } from '@reduxjs/toolkit'
import { fieldSetter } from '@/core/fieldSetter'
import type { RouteName } from '@/core/tables/routes'

/** What decides which screens open after a login, and the screens that push messages want to open. */
export type PromptState = {
  /** The login isn't complete yet: its accounts are still loading. */
  isLogin: boolean
  username: string
  /** The login used a passkey. */
  loginWithPasskey: boolean
  /** The lender allows this customer to use passkeys. */
  passkeySupported: boolean
  /** Every account has been activated, or the customer has none. */
  canGoToNextRouteAfterLogin: boolean
  /** The screen that the customer wanted to open before the login. */
  nextRoute?: RouteName
  /** The screen that a push message wants to open. */
  notiRoute?: RouteName
  /** The screen that a push message wants to open after the login. */
  notiSubsequentRoute?: RouteName
  /** The login has bound the account to this device. */
  deviceBound: boolean
  passwordExpired: boolean
}

export const promptState: PromptState = {
  isLogin: false,
  username: '',
  loginWithPasskey: false,
  passkeySupported: false,
  canGoToNextRouteAfterLogin: false,
  nextRoute: undefined,
  notiRoute: undefined,
  notiSubsequentRoute: undefined,
  deviceBound: false,
  passwordExpired: false,
}

const set = fieldSetter<PromptState>()

/** What decides which screens open after a login. */
export const promptSlice = createSlice({
  name: 'promptState',
  reducerPath: 'prompt',
  initialState: promptState,
  reducers: {
    /** Decides what to offer after the login, then opens the account home. */
    initPrompt() {},
    setPromptIsLogin: set('isLogin'),
    setPromptUsername: set('username'),
    setPromptLoginWithPasskey: set('loginWithPasskey'),
    setPromptPasskeySupported: set('passkeySupported'),
    setPromptCanGoNextRoute: set('canGoToNextRouteAfterLogin'),
    setPromptNextRoute: set('nextRoute'),
    setPromptNotiRoute: set('notiRoute'),
    setPromptNotiSubsequentRoute: set('notiSubsequentRoute'),
    setPromptDeviceBound: set('deviceBound'),
    setPromptPasswordExpired: set('passwordExpired'),
    /** Clears the data of the login. The screens that push messages want to open stay. */
    resetPrompt: ({ notiRoute, notiSubsequentRoute }) => ({ ...promptState, notiRoute, notiSubsequentRoute }),
  },
  selectors: { promptStateSelector: state => state },
})

export const {
  initPrompt,
  setPromptIsLogin,
  setPromptUsername,
  setPromptLoginWithPasskey,
  setPromptPasskeySupported,
  setPromptCanGoNextRoute,
  setPromptNextRoute,
  setPromptNotiRoute,
  setPromptNotiSubsequentRoute,
  setPromptDeviceBound,
  setPromptPasswordExpired,
  resetPrompt,
} = promptSlice.actions

export const { promptStateSelector } = promptSlice.selectors
