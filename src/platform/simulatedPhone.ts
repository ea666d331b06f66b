import type { CrashReport } from './crashReportContent'
import type { IamSmartReturn } from './links'
import type { NativeAlert } from './nativeAlert'
import { hasDocument } from './htmlDocument'
import type { Permission, PermissionStatus } from './permissions'
import type { PushMessage } from './push'
import { settings } from './settings'

export type PhoneKind = 'android-phone' | 'ios-phone' | 'android-tablet' | 'ios-tablet' | 'other'

/**
 * How the simulated phone behaves. Tests change it with `phone.set`, or with the parameter `phone` in the page's
 * address.
 */
export type PhoneConditions = {
  device: PhoneKind
  /** Null: a random ID, which the browser stores. */
  deviceId: string | null
  /** The ID of another phone with which this one shares its lender, and so all customers and accounts. */
  joins: string | null
  /** Null: the usual version for this device. */
  systemVersion: string | null
  appVersion: string
  ipAddress: string
  online: boolean
  /** True if the storage is full, so that nothing more can be stored. */
  isStorageFull: boolean
  /** How many milliseconds each access to the storage takes. */
  memoryDelay: number
  permissions: Record<Permission | 'photos', PermissionStatus>
  notificationsAllowed: boolean
  /** Null: a request for the token fails. */
  pushToken: string | null
  playServices: boolean
  huaweiServices: boolean
  /** Package names and URL schemes of the installed apps. */
  installedApps: string[]
  /** Links that begin with one of these can't be opened. */
  refusedLinks: string[]
  /** True if a finger or a face is enrolled. */
  biometricsEnrolled: boolean
  fingerprintsChanged: boolean
  /**
   * What opens the app when the page is loaded the next time: a link, or a push message whose notification is tapped.
   */
  startLink: string | null
  startMessage: PushMessage | null
}

/**
 * Opens a screen in the middle of a flow. `actions` and `forms` bring the store and the forms into the state that the
 * earlier screens would have left.
 */
export type ScreenShortcut = {
  actions?: { type: string; payload?: unknown }[]
  forms?: Record<string, { values: object }>
  screen: string
}

/** The user's possible answers to the dialogs of the simulated phone. */
export type PhoneAnswers = {
  /** Answers the camera, the photo library and the file picker. Null: the user cancels. An error: the phone fails. */
  file: File | Error | null
  /** Answers the scan of an identity card, and the selfie. */
  capture: 'good' | 'failed' | 'skip' | 'back'
  /**
   * Answers iAM Smart, which asks whether it may send the user's data to the app. `left`: the user returns without an
   * answer.
   */
  iamSmart: 'agreed' | 'refused' | 'left'
  /** Answers the system's dialog for a finger or a face. */
  owner: 'accepted' | 'refused' | 'cancelled'
}

type PhoneEvents = {
  conditions: PhoneConditions
  phase: 'active' | 'background'
  link: string
  attributionLink: string
  iamSmartReturn: IamSmartReturn
  message: PushMessage
  tappedMessage: PushMessage
  shortcut: ScreenShortcut & { answer: (opening: Promise<void>) => void }
}

const SESSION_KEY = 'phone'

const DEFAULTS: PhoneConditions = {
  device: 'ios-phone',
  deviceId: null,
  joins: null,
  systemVersion: null,
  appVersion: '1.0.0',
  ipAddress: '127.0.0.1',
  online: true,
  isStorageFull: false,
  memoryDelay: 0,
  permissions: { camera: 'granted', microphone: 'granted', photos: 'granted' },
  notificationsAllowed: true,
  pushToken: 'local-push-token',
  playServices: true,
  huaweiServices: false,
  installedApps: ['whatsapp://', settings.iamSmartUrlScheme, settings.iamSmartPackageName].filter(Boolean),
  refusedLinks: [],
  biometricsEnrolled: true,
  fingerprintsChanged: false,
  startLink: null,
  startMessage: null,
}

const session = globalThis.sessionStorage as Storage | undefined

function readConditions(): PhoneConditions {
  const stored = JSON.parse(session?.getItem(SESSION_KEY) ?? '{}')
  const query = new URLSearchParams(globalThis.location?.search)
  const fromAddress = JSON.parse(query.get('phone') ?? '{}')
  const device = query.get('device')
  const link = query.get('link')
  const joins = query.get('join')
  return {
    ...DEFAULTS,
    ...stored,
    ...fromAddress,
    ...(device && { device }),
    ...(link && { startLink: link }),
    ...(joins && { joins }),
  }
}

function createPhone() {
  const atStart = readConditions()
  let conditions: PhoneConditions = { ...atStart, startLink: null, startMessage: null }
  let isLeft = false
  const listeners = new Map<keyof PhoneEvents, Set<(value: never) => void>>()
  const answers: { [Question in keyof PhoneAnswers]: PhoneAnswers[Question][] } = {
    file: [],
    capture: [],
    iamSmart: [],
    owner: [],
  }

  const emit = <Name extends keyof PhoneEvents>(name: Name, value: PhoneEvents[Name]) =>
    listeners.get(name)?.forEach(listener => (listener as (value: PhoneEvents[Name]) => void)(value))

  const set = (changes: Partial<PhoneConditions>) => {
    conditions = { ...conditions, ...changes }
    session?.setItem(SESSION_KEY, JSON.stringify(conditions))
    emit('conditions', conditions)
  }
  set({})

  return {
    get conditions() {
      return conditions
    },
    /** Changes some conditions. They stay until the browser tab is closed, even if the page is reloaded. */
    set,
    /** Throws if the storage is full. Call it before each change to the storage, even before a deletion. */
    failIfStorageFull() {
      if (conditions.isStorageFull) throw new Error('There is no room on the phone')
    },
    /** Waits as long as an access to the storage takes. */
    delayStorageAccess: () =>
      new Promise<void>(resolve => (conditions.memoryDelay ? setTimeout(resolve, conditions.memoryDelay) : resolve())),
    startedBy: { link: atStart.startLink, message: atStart.startMessage },

    openLink: (url: string) => emit('link', url),
    openAttributionLink: (url: string) => emit('attributionLink', url),
    returnFromIamSmart: (event: IamSmartReturn) => emit('iamSmartReturn', event),
    /** Delivers a push message to the open app. */
    receiveMessage: (message: PushMessage) => emit('message', message),
    /** Taps the notification of a push message while the app is in the background. */
    tapMessage: (message: PushMessage) => emit('tappedMessage', message),
    /** Opens the screen of a shortcut, and resolves when it is open. */
    takeShortcut: (shortcut: ScreenShortcut) => new Promise<void>(answer => emit('shortcut', { ...shortcut, answer })),
    leaveApp() {
      isLeft = true
      emit('phase', 'background')
    },
    returnToApp() {
      isLeft = false
      emit('phase', 'active')
    },
    get isLeft() {
      return isLeft
    },

    /** Prepares an answer to the next question of this kind. Several answers are used in their order. */
    answer<Question extends keyof PhoneAnswers>(question: Question, answer: PhoneAnswers[Question]) {
      answers[question].push(answer)
    },
    /** Returns the prepared answer. If there is none, `askUser` shows the question. */
    async ask<Question extends keyof PhoneAnswers>(
      question: Question,
      askUser: () => Promise<PhoneAnswers[Question]>,
    ): Promise<PhoneAnswers[Question]> {
      if (answers[question].length > 0) return answers[question].shift()!
      if (!hasDocument()) throw new Error(`Nobody is there: prepare it with phone.answer('${question}', …)`)
      return askUser()
    },

    /** What the app has done on the phone. Tests read it. */
    opened: [] as string[],
    alerts: [] as NativeAlert[],
    closed: false,
    isKeptAwake: false,
    crashReports: [] as CrashReport[],
    events: [] as string[],
    recording: [] as string[],
    topics: new Set<string>(),
    savedFiles: [] as string[],
    shared: [] as string[],
    copied: undefined as string | undefined,

    on<Name extends keyof PhoneEvents>(name: Name, listener: (value: PhoneEvents[Name]) => void): () => void {
      const known = listeners.get(name) ?? new Set()
      listeners.set(name, known.add(listener))
      return () => void known.delete(listener)
    },
  }
}

type SimulatedPhone = ReturnType<typeof createPhone>

/** The phone on which the app runs in browsers and unit tests. End-to-end tests control it through `window.phone`. */
export const phone = createPhone()

declare global {
  var phone: SimulatedPhone
}
globalThis.phone = phone
