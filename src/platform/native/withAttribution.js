// Plain JavaScript, because Expo reads it before anything is compiled.
const { withAppDelegate, withMainActivity, withMainApplication } = require('expo/config-plugins')
const { insertLines } = require('./insertLines')

const KIT = 'co.ab180.airbridge.reactnative.AirbridgeReactNative'
/** The page to which iAM Smart returns. Its link holds a code that stands for the customer. */
const IAM_SMART = 'iamsmart'

/**
 * Starts the attribution service's kit in the native app, and shows it the links that open the app. Its settings in
 * `airbridge.json` keep it from reporting links that are not its own, and from answering to them: those arrive through
 * the system. Nor does it wait on an iPhone, half a minute by itself, for an answer about tracking: this app asks nobody.
 * @type {import('expo/config-plugins').ConfigPlugin<{ name: string, token: string }>}
 */
exports.withAttribution = (config, account) => {
  const name = JSON.stringify(account.name)
  const token = JSON.stringify(account.token)

  withMainApplication(config, mod => {
    insertLines(
      mod.modResults,
      'attribution start',
      /super\.onCreate\(\)/,
      1,
      `    ${KIT}.initializeSDK(this, ${name}, ${token})`,
    )
    return mod
  })
  withMainActivity(config, mod => {
    insertLines(
      mod.modResults,
      'attribution links',
      /super\.onCreate\(/,
      2,
      `
  override fun onResume() {
    super.onResume()
    if (intent.data?.lastPathSegment != "${IAM_SMART}") ${KIT}.trackDeeplink(intent)
  }`,
    )
    return mod
  })
  withAppDelegate(config, mod => {
    const file = mod.modResults
    insertLines(file, 'attribution kit', /^import React$/, 1, 'import AirbridgeReactNative')
    insertLines(
      file,
      'attribution start',
      /let delegate =/,
      0,
      `    AirbridgeReactNative.initializeSDK(name: ${name}, token: ${token})`,
    )
    insertLines(
      file,
      'attribution links',
      /OpenURLOptionsKey: Any\] =/,
      2,
      `    if url.lastPathComponent != "${IAM_SMART}" { AirbridgeReactNative.trackDeeplink(url: url) }`,
    )
    insertLines(
      file,
      'attribution web links',
      /restorationHandler: @escaping/,
      2,
      `    if userActivity.webpageURL?.lastPathComponent != "${IAM_SMART}" {
      AirbridgeReactNative.trackDeeplink(userActivity: userActivity)
    }`,
    )
    return mod
  })
  return config
}
