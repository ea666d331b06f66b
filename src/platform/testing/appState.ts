import { setTimeout as wait } from 'node:timers/promises'
import { DeviceEventEmitter, Platform } from 'react-native'
import { phone } from '../simulatedPhone'

// Simulates whether the app is in the foreground, and the native alerts that cover it.

jest.unmock('react-native/Libraries/AppState/AppState')

const isIos = Platform.OS === 'ios'
const emitter = DeviceEventEmitter
const nothing = () => {}

/** iOS reports `inactive` while an app that is being left can still be seen. */
let phase: 'active' | 'inactive' | 'background' = 'active'

/** Changes the state of the app. JavaScript is notified a moment later. */
async function setPhase(next: typeof phase) {
  phase = next
  await wait(0)
  emitter.emit('appStateDidChange', { app_state: next })
}

const AppState = {
  getConstants: () => ({ initialAppState: phase }),
  getCurrentAppState: (answer: (state: object) => void) => answer({ app_state: phase }),
  addListener: nothing,
  removeListeners: nothing,
}

let leaving = Promise.resolve()

/**
 * Moves the app to the background, as when the user opens another app or locks the phone. Resolves once React Native
 * has notified the app. Does nothing if the app is in the background already.
 */
export function leaveApp() {
  if (!phone.isLeft) leaving = moveToBackground()
  return leaving
}

async function moveToBackground() {
  phone.leaveApp()
  if (isIos) await setPhase('inactive')
  await setPhase('background')
}

/**
 * Returns the app to the foreground. Does nothing if it is there already. On Android, timers that ran out in the
 * background run now.
 * `hasSlept`: the phone was locked meanwhile, so it has no network for the first 600 ms. True by default.
 */
export async function returnToApp({ hasSlept = true } = {}) {
  await leaving
  if (!phone.isLeft) return
  phone.returnToApp()
  if (hasSlept) void searchNetwork()
  await setPhase('active')
  await wait(FRAME_MS)
  for (const [timer, act] of [...heldTimers]) if (heldTimers.delete(timer)) act()
}
const FRAME_MS = 16

/**
 * The timers that ran out while the app was in the background. On Android, React Native only checks them while the app
 * is in the foreground: JavaTimerManager.kt.
 */
const heldTimers = new Map<unknown, () => void>()

if (!isIos) {
  for (const [start, stop] of [
    ['setTimeout', 'clearTimeout'],
    ['setInterval', 'clearInterval'],
  ] as const) {
    const { [start]: begin, [stop]: end } = globalThis
    Object.assign(globalThis, {
      [start](act: (...args: unknown[]) => void, ms?: number, ...args: unknown[]) {
        const run = () => act(...args)
        const timer = begin(() => void (phone.isLeft ? heldTimers.set(timer, run) : run()), ms)
        return timer
      },
      [stop](timer: ReturnType<typeof begin>) {
        heldTimers.delete(timer)
        end(timer)
      },
    })
  }
}

/**
 * How long a phone that wakes up searches for its network, in milliseconds. Until then it reports that there is none.
 */
const SEARCH_MS = 600
let isSearching = false

/** Returns whether the phone is online, and has finished its search for a network after it woke up. */
export const hasNetwork = () => phone.conditions.online && !isSearching

async function searchNetwork() {
  isSearching = true
  phone.set({})
  const hasFakeClock = 'clock' in setTimeout
  await (hasFakeClock
    ? new Promise<void>(found => void setTimeout(found, SEARCH_MS))
    : wait(SEARCH_MS, undefined, { ref: false }))
  isSearching = false
  phone.set({})
}

type Alert = { text: string; buttons: { label?: string; press: () => void }[]; onDismissed: () => void }
const openAlerts: Alert[] = []
const joinTexts = (...texts: (string | undefined)[]) => texts.filter(Boolean).join('\n')

/** Returns the texts of the native alerts that cover the app, the topmost last. */
export const getNativeAlertTexts = () => openAlerts.map(({ text }) => text)

/** Presses the button with this label on the topmost native alert, which closes the alert. */
export function pressNativeAlertButton(label: string) {
  const button = openAlerts.at(-1)?.buttons.find(button => button.label === label)
  if (!button) throw new Error(`The topmost native alert has no button ${label}`)
  openAlerts.pop()
  button.press()
}

/**
 * Closes all native alerts without a press on a button. Android does this when it recreates the app's window, and calls
 * their `onDismiss`.
 */
export const dismissNativeAlerts = () => openAlerts.splice(0).forEach(({ onDismissed }) => onDismissed())

type IosAlert = { title: string; message?: string; buttons: { [key: string]: string }[] }

/** iOS shows each alert above the earlier ones. An app in the background has no window for it, so it never appears. */
const AlertManager = {
  alertWithArgs({ title, message, buttons }: IosAlert, answer: (key: string) => void) {
    if (phase === 'background') return
    const actions = buttons.flatMap(button => Object.entries(button))
    openAlerts.push({
      text: joinTexts(title, message),
      buttons: actions.map(([key, label]) => ({ label, press: () => answer(key) })),
      onDismissed: nothing,
    })
  },
}

const BUTTONS = { buttonPositive: -1, buttonNegative: -2, buttonNeutral: -3 }
type AndroidAlert = { title: string; message: string } & { [name in keyof typeof BUTTONS]?: string }
type Answer = (action: string, key?: number) => void

/** On Android a new alert replaces the last one. An alert of a paused app is lost. */
const DialogManagerAndroid = {
  getConstants: () => ({ buttonClicked: 'buttonClicked', dismissed: 'dismissed', ...BUTTONS }),
  showAlert({ title, message, ...labels }: AndroidAlert, _fail: (reason: string) => void, answer: Answer) {
    if (phase !== 'active') return
    dismissNativeAlerts()
    openAlerts.push({
      text: joinTexts(title, message),
      buttons: Object.entries(BUTTONS).map(([name, key]) => ({
        label: labels[name as keyof typeof BUTTONS],
        press: () => answer('buttonClicked', key),
      })),
      onDismissed: () => answer('dismissed'),
    })
  },
}

/** By default, Android's back button moves the app to the background. It does nothing if the app isn't in front. */
const DeviceEventManager = { invokeDefaultBackPressHandler: () => void (phase === 'active' && leaveApp()) }

export const appStateModules = {
  AppState,
  ...(isIos ? { AlertManager } : { DialogManagerAndroid, DeviceEventManager }),
}
