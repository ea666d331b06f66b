import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import dayjs, { type Dayjs } from 'dayjs'
import { Dimensions } from 'react-native'
import { fieldSetter } from './fieldSetter'
import { ROUTES, type RouteName } from './tables/routes'

export type Biometry = {
  /** The device has a usable sensor. */
  available: boolean
  type?: string
  /** Biometric login is switched on. */
  isActive: boolean
}

/** Compare ids as strings: the lender may send the same one as 12 and as '12'. */
export type MessageId = string | number

/** A message of the customer's inbox. Its id is a UUID; older public messages have any other id. */
export type InboxNotification = {
  id: MessageId
  titleInAppEn: string
  titleInAppTc: string
  /** HTML */
  bodyInAppEn?: string
  bodyInAppTc?: string
  sendTimestamp: string | number
  /** Inverted: true until the message is opened on this device. */
  isRead?: boolean
}

export type PublicInboxMessage = {
  id: MessageId
  titleEn: string
  titleTc: string
  imageEnDataUrl?: string
  imageTcDataUrl?: string
  contentEn: string
  contentTc: string
  sendDate: string | number
  linkEn?: string
  linkTc?: string
}

export type AppState = {
  /** The visitor accepted the terms of use at the first start. */
  readAppUsage: boolean
  /** The loading overlay is visible. Don't set this directly: use `holdOverlay`, which counts its holders. */
  loading: boolean
  /** A short text is shown above all screens (see `GlobalDialog`). */
  globalDialog: boolean
  /** The app has begun to look for the link that opened it. The splash screen waits for this. */
  linkInitialized: boolean
  biometry: Biometry
  notificationInfo: InboxNotification[]
  /** The messages were never requested, or the last request failed. */
  isInboxMissing: boolean
  notification: InboxNotification | PublicInboxMessage | null
  /** The screen that "back to home" opens. */
  homePage: RouteName
  showSplashScreen: boolean
  isRouteFromDeepLink: boolean
  /** No popup has shown the stage of the loan application since the app started. */
  firstTimeStatusChecking: boolean
  /** The interval that checks whether the session has expired for inactivity. */
  timer: ReturnType<typeof setInterval> | null
  lastActiveTime: Dayjs | null
  splashAnimationFinished: boolean
  /** Height of the illustrated arm on the home screen. */
  swaHomeArmSize: number
  headerHeight: number
  isNotificationEnabled: boolean
}

const appState: AppState = {
  readAppUsage: false,
  loading: false,
  globalDialog: false,
  linkInitialized: false,
  biometry: { available: false, type: undefined, isActive: false },
  notificationInfo: [],
  isInboxMissing: true,
  notification: null,
  homePage: ROUTES.HomeScreen,
  showSplashScreen: true,
  isRouteFromDeepLink: false,
  firstTimeStatusChecking: true,
  timer: null,
  lastActiveTime: null,
  splashAnimationFinished: false,
  swaHomeArmSize: 0.28 * Dimensions.get('window').height,
  headerHeight: 0,
  isNotificationEnabled: false,
}

const set = fieldSetter<AppState>()

export const appSlice = createSlice({
  name: 'app',
  initialState: appState,
  reducers: {
    changeShowSplashScreen: set('showSplashScreen'),
    changeLoading: set('loading'),
    changeGlobalDialog: set('globalDialog'),
    changeAppUsage: set('readAppUsage'),
    setDynamicLinkInitialized: set('linkInitialized'),
    getBiometryDetailsSuccess(state, { payload }: PayloadAction<Pick<Biometry, 'available' | 'type'>>) {
      state.biometry.available = payload.available
      state.biometry.type = payload.type
    },
    setBiometryActive(state, { payload }: PayloadAction<boolean>) {
      state.biometry.isActive = payload
    },
    getNotificationsSuccess: set('notificationInfo'),
    getNotificationByIdSuccess: set('notification'),
    removeNotificationById(state) {
      state.notification = null
    },
    setHomePage: set('homePage'),
    setIsRouteFromDeepLink: set('isRouteFromDeepLink'),
    updateIsFirstTimeChecking: set('firstTimeStatusChecking'),
    setTimer: set('timer'),
    setLastActiveTime: set('lastActiveTime'),
    /**
     * Ends the session timer and calls `onTimeout` if the user has been idle for longer than `timeoutInMinutes`.
     * `onTimeout` runs inside this reducer, so it must not dispatch anything at once.
     */
    checkTimeout(state, { payload }: PayloadAction<{ timeoutInMinutes: number; onTimeout?: () => void }>) {
      const expiry = state.lastActiveTime?.add(payload.timeoutInMinutes, 'minute')
      if (!expiry || !dayjs().isAfter(expiry)) return
      state.lastActiveTime = null
      if (state.timer) clearInterval(state.timer)
      state.timer = null
      payload.onTimeout?.()
    },
    isSplashAnimationFinished: set('splashAnimationFinished'),
    setSwaHomeArmSize: set('swaHomeArmSize'),
    setHeaderHeight: set('headerHeight'),
    setIsNotificationEnabled: set('isNotificationEnabled'),

    // Handled by the biometry saga
    getBiometryDetails() {},
    promptBiometry(_state, _routeAfterLogin: PayloadAction<RouteName | undefined>) {},
    removeBiometry() {},
    resetBiometry() {},
    enableBiometry() {},

    // Handled by the inbox saga
    getNotifications(state) {
      state.isInboxMissing = false
    },
    getNotificationsFailure(state) {
      state.isInboxMissing = true
    },
    getNotificationById(_state, _id: PayloadAction<MessageId>) {},
    getOldNotificationById(_state, _id: PayloadAction<MessageId>) {},
    changeNotification(_state, _action: PayloadAction<{ id: MessageId }>) {},
    updateNotificationLang() {},
  },
  selectors: {
    selectAppState: state => state,
    loadingSelector: state => state.loading,
    globalDialogSelector: state => state.globalDialog,
    readAppUsageSelector: state => state.readAppUsage,
    linkInitializedSelector: state => state.linkInitialized,
    biometrySelector: state => state.biometry,
    notificationInfoSelector: state => state.notificationInfo,
    isInboxMissingSelector: state => state.isInboxMissing,
    notificationSelector: state => state.notification,
    timerSelector: state => state.timer,
    lastActiveTimeSelector: state => state.lastActiveTime,
    splashAnimationFinishedSelector: state => state.splashAnimationFinished,
    swaHomeArmSizeSelector: state => state.swaHomeArmSize,
    isNotificationEnabledSelector: state => state.isNotificationEnabled,
  },
})

export const {
  changeShowSplashScreen,
  changeLoading,
  changeGlobalDialog,
  changeAppUsage,
  setDynamicLinkInitialized,
  getBiometryDetailsSuccess,
  setBiometryActive,
  getNotificationsSuccess,
  getNotificationByIdSuccess,
  removeNotificationById,
  setHomePage,
  setIsRouteFromDeepLink,
  updateIsFirstTimeChecking,
  setTimer,
  setLastActiveTime,
  checkTimeout,
  isSplashAnimationFinished,
  setSwaHomeArmSize,
  setHeaderHeight,
  setIsNotificationEnabled,
  getBiometryDetails,
  promptBiometry,
  removeBiometry,
  resetBiometry,
  enableBiometry,
  getNotifications,
  getNotificationsFailure,
  getNotificationById,
  getOldNotificationById,
  changeNotification,
  updateNotificationLang,
} = appSlice.actions

export const {
  selectAppState,
  loadingSelector,
  globalDialogSelector,
  readAppUsageSelector,
  linkInitializedSelector,
  biometrySelector,
  notificationInfoSelector,
  isInboxMissingSelector,
  notificationSelector,
  timerSelector,
  lastActiveTimeSelector,
  splashAnimationFinishedSelector,
  swaHomeArmSizeSelector,
  isNotificationEnabledSelector,
} = appSlice.selectors
