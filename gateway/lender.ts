import { Type, type Static } from '@sinclair/typebox'
import type { ServerResponse } from 'node:http'
import type { Session } from './accounts'
import type { Application } from './content/applications'
import { newNotifications } from './content/notifications'
import { PEOPLE } from './content/people'
import type { Submission } from './content/submissions'
import { exactly } from './kit'
import type { Call, Switch } from './switches'

const texts = Type.Record(Type.String(), Type.String())

/** One row of the server's configuration. */
const SysConfigEntry = exactly({
  key: Type.String(),
  val1: Type.Optional(Type.String()),
  val2: Type.Optional(Type.String()),
  enabled: Type.Optional(Type.Boolean()),
})

/** What the lender's staff can turn while the app is in people's hands. */
export const Settings = exactly({
  /** New content has a new version: the app then loads texts and banners again. */
  contentVersion: Type.String(),
  minimumAppVersion: Type.String(),
  /** The rows of `sysconfig/{type}`, by type. */
  sysconfig: Type.Record(Type.String(), Type.Array(SysConfigEntry)),
  remoteConfig: Type.Record(Type.String(), Type.Union([Type.String(), Type.Boolean()])),
  /** Content texts that differ from the lender's usual ones. */
  texts: exactly({ en: texts, zh_hk: texts }),
  iamSmartDisabled: Type.Boolean(),
  identityChecksAvailable: Type.Boolean(),
})
export type Settings = Static<typeof Settings>

const usualSettings: Settings = {
  contentVersion: '2024.12.1',
  minimumAppVersion: '1.0.0',
  sysconfig: {
    PASS_KEY: [{ key: 'ENABLE_PASSKEY', enabled: true }],
    RESUME_APPLICATION: [
      { key: 'RESUME_APP_EXPIRE_DURATION_IN_DAY', val1: '30' },
      { key: 'ENABLE_RESUME_APP_FLOW', val1: 'true' },
    ],
    REPAYMENT: Object.entries({
      FPS: ['100', '100000'],
      SEVEN_ELEVEN: ['100', '5000'],
      CIRCLE_K: ['100', '5000'],
    }).flatMap(([method, [least, most]]) => [
      { key: `REPAYMENT_${method}_MIN_INPUT_AMOUNT`, val1: least },
      { key: `REPAYMENT_${method}_MAX_INPUT_AMOUNT`, val1: most },
    ]),
  },
  remoteConfig: {
    maintenance_schedule: '[]',
    maintenance_alert_whitelist_ipaddress: '',
    maintenance_alert: '',
    vpn_alert: '',
    special_notice_schedule: '[]',
    enable_microsoft_clarity: false,
  },
  texts: { en: {}, zh_hk: {} },
  iamSmartDisabled: false,
  identityChecksAvailable: true,
}

/** Everything that this lender knows. Each gateway has its own, and forgets it when it ends. */
export function newLender() {
  /** Settings of one device only, so that journeys can run side by side. Under '' those of all devices. */
  const settings = new Map<string, Partial<Settings>>()
  return {
    settings,
    settingsOf(device = ''): Settings {
      const all = settings.get('')
      const own = settings.get(device)
      return {
        ...usualSettings,
        ...all,
        ...own,
        sysconfig: { ...usualSettings.sysconfig, ...all?.sysconfig, ...own?.sysconfig },
        remoteConfig: { ...usualSettings.remoteConfig, ...all?.remoteConfig, ...own?.remoteConfig },
      }
    },
    people: structuredClone(PEOPLE),
    /** By token. */
    sessions: new Map<string, Session>(),
    /** By reference number. */
    applications: new Map<string, Application>(),
    /** By submission number. */
    submissions: new Map<string, Submission>(),
    notifications: newNotifications(),
    /** The language in which a device gets its push messages. */
    pushLanguages: new Map<string, string>(),
    /** Where a short link leads. One without a target is known, but leads nowhere. */
    shortLinks: new Map<string, string | undefined>([
      ['apply', 'https://www.tallyra.example/tc/swiftapply1'],
      ['offer', 'https://www.tallyra.example/tc/loans/welcome-offer'],
      ['friends', 'tallyra://swa/MGMProgram'],
    ]),
    /** Devices that listen for push messages. */
    listeners: new Set<{ device: string; stream: ServerResponse }>(),
    /** What has been asked of the gateway, the latest last. */
    calls: [] as Call[],
    switches: [] as Switch[],
  }
}
export type Lender = ReturnType<typeof newLender>

declare module 'fastify' {
  interface FastifyInstance {
    lender: Lender
  }
}
