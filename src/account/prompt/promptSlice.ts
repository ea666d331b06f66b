import { createSlice } from '@reduxjs/toolkit'
import { fieldSetter } from '@/core/fieldSetter'
import type { RouteName } from '@/core/tables/routes'

/** What a login leaves for the questions that follow it, and routes from push messages that wait for one. */
export type PromptState = {
  /** A sign-in succeeded and is still being worked on. */
  isLogin: boolean
  username: string
  loginWithPasskey: boolean
  passkeySupported: boolean
  /** Every account of the user is effective, or there is none. */
  canGoToNextRouteAfterLogin: boolean
  /** Asked for before the login. */
  nextRoute?: RouteName
  /** From a push message, waiting to be opened. */
  notiRoute?: RouteName
  /** From a push message, to be opened once the login is done. */
  notiSubsequentRoute?: RouteName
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

export const promptSlice = createSlice({
  name: 'promptState',
  reducerPath: 'prompt',
  initialState: promptState,
  reducers: {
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
