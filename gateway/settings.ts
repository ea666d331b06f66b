import { Type, type Static } from '@sinclair/typebox'
import { strictObject } from './apiFormat'

const texts = Type.Record(Type.String(), Type.String())

/** One row of the server's configuration. Which fields are used depends on `key`. */
const SysConfigEntry = strictObject({
  key: Type.String(),
  val1: Type.Optional(Type.String()),
  val2: Type.Optional(Type.String()),
  enabled: Type.Optional(Type.Boolean()),
})

/**
 * Settings that the lender's staff can change while the app is in use. Tests change them with `PATCH /test/settings`.
 */
export const Settings = strictObject({
  /** A new version makes the app load texts and banners again. */
  contentVersion: Type.String(),
  minimumAppVersion: Type.String(),
  /** The rows of `sysconfig/{type}`, by type. */
  sysconfig: Type.Record(Type.String(), Type.Array(SysConfigEntry)),
  remoteConfig: Type.Record(Type.String(), Type.Union([Type.String(), Type.Boolean()])),
  /** Texts that replace the lender's usual ones, by key. */
  texts: strictObject({ en: texts, zh_hk: texts }),
  iamSmartDisabled: Type.Boolean(),
  identityChecksAvailable: Type.Boolean(),
  /** The result of later checks of an identity card (`cardVerdict`) and of a face (`faceVerdict`). */
  cardVerdict: Type.Union([Type.Literal('pass'), Type.Literal('fail')]),
  faceVerdict: Type.Union([Type.Literal('pass'), Type.Literal('fail')]),
  /** Adds a step for promotion codes to the application. */
  promotionsOffered: Type.Boolean(),
  /**
   * How the reply to a request for a one-time password writes the mobile number: unchanged, with +852, or only the last
   * four digits.
   */
  numberTold: Type.Union([Type.Literal('as asked'), Type.Literal('with its country'), Type.Literal('in part')]),
})
export type Settings = Static<typeof Settings>

export const defaultSettings: Settings = {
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
  cardVerdict: 'pass',
  faceVerdict: 'pass',
  promotionsOffered: true,
  numberTold: 'as asked',
}

/**
 * Returns the settings with these changes. `sysconfig` and `remoteConfig` keep the keys that `changes` doesn't name.
 * If `changes` has `texts`, they replace all earlier texts.
 */
export const mergeSettings = (settings: Settings, changes: Partial<Settings>): Settings => ({
  ...settings,
  ...changes,
  sysconfig: { ...settings.sysconfig, ...changes.sysconfig },
  remoteConfig: { ...settings.remoteConfig, ...changes.remoteConfig },
})
