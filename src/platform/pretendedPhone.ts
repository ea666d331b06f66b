import type { CrashReport } from './crashDescriptions'
import type { IamSmartReturn } from './links'
import type { NativeAlert } from './nativeAlert'
import { hasPage } from './page'
import type { Permission, PermissionStatus } from './permissions'
import type { PushMessage } from './push'
import { settings } from './settings'

export type PhoneKind = 'android-phone' | 'ios-phone' | 'android-tablet' | 'ios-tablet' | 'other'

/** How the pretended phone behaves. */
export type PhoneConditions = {
  device: PhoneKind
  /** Null: one of its own for each browser profile. */
  deviceId: string | null
  /** Another phone, whose people and accounts are before this one too. */
  joins: string | null
  /** Null: a recent one. */
  systemVersion: string | null
  appVersion: string
  ipAddress: string
  online: boolean
  /** There is no room left: nothing more can be kept. */
  isFull: boolean
  /** How many milliseconds it takes to keep something, or to find it again. */
  memoryDelay: number
  permissions: Record<Permission | 'photos', PermissionStatus>
  notificationsAllowed: boolean
  /** Null: asking for it fails. */
  pushToken: string | null
  playServices: boolean
  huaweiServices: boolean
  /** Package names and URL schemes of other apps. */
  installedApps: string[]
  /** Links that begin with one of these can't be opened. */
  refusedLinks: string[]
  /** The phone knows its owner's finger or face. */
  biometricsEnrolled: boolean
  fingerprintsChanged: boolean
  /** What starts the app the next time: a link, or a notification that is tapped. */
  startLink: string | null
  startMessage: PushMessage | null
}

/** Leads a journey to its step: what the way there would have left in the store and in the forms, and the screen. */
export type Shortcut = {
  actions?: { type: string; payload?: unknown }[]
  forms?: Record<string, { values: object }>
  screen: string
}

/** What people do when the phone asks them for something. */
export type PhoneAnswers = {
  /** To the camera, the photo library and the file picker. Null: they hand over nothing after all. */
  file: File | Error | null
  /** To the scan of an identity card and to the selfie. */
  capture: 'good' | 'failed' | 'skip' | 'back'
  /** To iAM Smart, which asks whether it may tell us about them. */
  iamSmart: 'agreed' | 'refused' | 'left'
  /** To the sensor that knows its owner. */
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
  shortcut: Shortcut & { answer: (opening: Promise<void>) => void }
}

const SESSION_KEY = 'phone'

const usual: PhoneConditions = {
  device: 'ios-phone',
  deviceId: null,
  joins: null,
  systemVersion: null,
  appVersion: '1.0.0',
  ipAddress: '127.0.0.1',
  online: true,
  isFull: false,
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
  const kept = JSON.parse(session?.getItem(SESSION_KEY) ?? '{}')
  const query = new URLSearchParams(globalThis.location?.search)
  const given = JSON.parse(query.get('phone') ?? '{}')
  const device = query.get('device')
  const link = query.get('link')
  const joins = query.get('join')
  return {
    ...usual,
    ...kept,
    ...given,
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
    /** Changes some conditions. They hold for the browser's session, a reload included. */
    set,
    /** Refuses whoever wants to write, be it only that something is gone. */
    needRoom() {
      if (conditions.isFull) throw new Error('There is no room on the phone')
    },
    /** Holds up whoever keeps something or looks it up. */
    takeTime: () =>
      new Promise<void>(resolve => (conditions.memoryDelay ? setTimeout(resolve, conditions.memoryDelay) : resolve())),
    startedBy: { link: atStart.startLink, message: atStart.startMessage },

    openLink: (url: string) => emit('link', url),
    openAttributionLink: (url: string) => emit('attributionLink', url),
    returnFromIamSmart: (event: IamSmartReturn) => emit('iamSmartReturn', event),
    /** A push message arrives while the app is open. */
    receiveMessage: (message: PushMessage) => emit('message', message),
    /** The user taps a push message's notification while the app is in the background. */
    tapMessage: (message: PushMessage) => emit('tappedMessage', message),
    /** Ends when the screen is open. */
    takeShortcut: (shortcut: Shortcut) => new Promise<void>(answer => emit('shortcut', { ...shortcut, answer })),
    leave() {
      isLeft = true
      emit('phase', 'background')
    },
    comeBack() {
      isLeft = false
      emit('phase', 'active')
    },
    get isLeft() {
      return isLeft
    },

    /** Answers the phone's next question of this kind before it is asked. */
    answer<Question extends keyof PhoneAnswers>(question: Question, answer: PhoneAnswers[Question]) {
      answers[question].push(answer)
    },
    /** Without such an answer, whoever sits before the screen is asked. */
    async ask<Question extends keyof PhoneAnswers>(
      question: Question,
      onScreen: () => Promise<PhoneAnswers[Question]>,
    ): Promise<PhoneAnswers[Question]> {
      if (answers[question].length > 0) return answers[question].shift()!
      if (!hasPage()) throw new Error(`Nobody is there: prepare it with phone.answer('${question}', …)`)
      return onScreen()
    },

    /** What the app did on the phone. */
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

type PretendedPhone = ReturnType<typeof createPhone>

/** The phone on which the app stands in the browser. Tests steer it through `window.phone`. */
export const phone = createPhone()

declare global {
  var phone: PretendedPhone
}
globalThis.phone = phone
