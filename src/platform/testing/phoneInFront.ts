import { setTimeout as pass } from 'node:timers/promises'
import { DeviceEventEmitter, Platform } from 'react-native'
import { phone } from '../pretendedPhone'

// What is in front: the app, another one that people turn to meanwhile, or an alert of the system's own.

jest.unmock('react-native/Libraries/AppState/AppState')

const isIos = Platform.OS === 'ios'
const emitter = DeviceEventEmitter
const nothing = () => {}

/** On its way out an iPhone's app can still be seen. */
let phase: 'active' | 'inactive' | 'background' = 'active'

/** The script hears of it later than the system knows. */
async function turnTo(next: typeof phase) {
  phase = next
  await pass(0)
  emitter.emit('appStateDidChange', { app_state: next })
}

const AppState = {
  getConstants: () => ({ initialAppState: phase }),
  getCurrentAppState: (answer: (state: object) => void) => answer({ app_state: phase }),
  addListener: nothing,
  removeListeners: nothing,
}

let leaving = Promise.resolve()

/** Somebody turns to another app, or the phone falls asleep. */
export function leaveApp() {
  if (!phone.isLeft) leaving = leave()
  return leaving
}

async function leave() {
  phone.leave()
  if (isIos) await turnTo('inactive')
  await turnTo('background')
}

/** What Android has held back comes with the first frame, after the app has heard of the return. */
export async function comeBack({ hasSlept = true } = {}) {
  await leaving
  if (!phone.isLeft) return
  phone.comeBack()
  if (hasSlept) void findNetwork()
  await turnTo('active')
  await pass(FRAME_MS)
  for (const [timer, act] of [...due]) if (due.delete(timer)) act()
}
const FRAME_MS = 16

/** Android looks with each frame which timers have run out. An app that is left has no frames. */
const due = new Map<unknown, () => void>()

if (!isIos) {
  for (const [start, stop] of [
    ['setTimeout', 'clearTimeout'],
    ['setInterval', 'clearInterval'],
  ] as const) {
    const { [start]: begin, [stop]: end } = globalThis
    Object.assign(globalThis, {
      [start](act: (...told: unknown[]) => void, ms?: number, ...told: unknown[]) {
        const run = () => act(...told)
        const timer = begin(() => void (phone.isLeft ? due.set(timer, run) : run()), ms)
        return timer
      },
      [stop](timer: ReturnType<typeof begin>) {
        due.delete(timer)
        end(timer)
      },
    })
  }
}

/** So long a phone that wakes up looks for its network. Meanwhile it says that there is none, whoever asks. */
const SEARCH_MS = 600
let isSearching = false

export const hasNetwork = () => phone.conditions.online && !isSearching

async function findNetwork() {
  isSearching = true
  phone.set({})
  const isClockHeld = 'clock' in setTimeout
  await (isClockHeld
    ? new Promise<void>(found => void setTimeout(found, SEARCH_MS))
    : pass(SEARCH_MS, undefined, { ref: false }))
  isSearching = false
  phone.set({})
}

type Alert = { words: string; buttons: { label?: string; press: () => void }[]; onTakenAway: () => void }
const alerts: Alert[] = []
const wordsOf = (...texts: (string | undefined)[]) => texts.filter(Boolean).join('\n')

/** The words of the alerts that lie over the app, the uppermost last. */
export const alertsShown = () => alerts.map(({ words }) => words)

export function pressAlert(label: string) {
  const button = alerts.at(-1)?.buttons.find(button => button.label === label)
  if (!button) throw new Error(`No alert in front has a button ${label}`)
  alerts.pop()
  button.press()
}

/** When Android makes the app's window anew, the alerts of the old one go with it. */
export const takeAlertsAway = () => alerts.splice(0).forEach(({ onTakenAway }) => onTakenAway())

type IosAlert = { title: string; message?: string; buttons: { [key: string]: string }[] }

/** Each alert has a window of its own, over those before it. For an app that can't be seen there is no place to put that. */
const AlertManager = {
  alertWithArgs({ title, message, buttons }: IosAlert, answer: (key: string) => void) {
    if (phase === 'background') return
    const actions = buttons.flatMap(button => Object.entries(button))
    alerts.push({
      words: wordsOf(title, message),
      buttons: actions.map(([key, label]) => ({ label, press: () => answer(key) })),
      onTakenAway: nothing,
    })
  },
}

const BUTTONS = { buttonPositive: -1, buttonNegative: -2, buttonNeutral: -3 }
type AndroidAlert = { title: string; message: string } & { [name in keyof typeof BUTTONS]?: string }
type Answer = (action: string, key?: number) => void

/** The next alert takes the place of the last. One for an app that is paused is put by, where nobody looks for it again. */
const DialogManagerAndroid = {
  getConstants: () => ({ buttonClicked: 'buttonClicked', dismissed: 'dismissed', ...BUTTONS }),
  showAlert({ title, message, ...labels }: AndroidAlert, _fail: (reason: string) => void, answer: Answer) {
    if (phase !== 'active') return
    takeAlertsAway()
    alerts.push({
      words: wordsOf(title, message),
      buttons: Object.entries(BUTTONS).map(([name, key]) => ({
        label: labels[name as keyof typeof BUTTONS],
        press: () => answer('buttonClicked', key),
      })),
      onTakenAway: () => answer('dismissed'),
    })
  },
}

/** An app that closes itself is only laid aside. One that isn't in front can't do even that. */
const DeviceEventManager = { invokeDefaultBackPressHandler: () => void (phase === 'active' && leaveApp()) }

export const modulesInFront = {
  AppState,
  ...(isIos ? { AlertManager } : { DialogManagerAndroid, DeviceEventManager }),
}
