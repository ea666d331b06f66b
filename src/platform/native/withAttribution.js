// This is JavaScript, because Expo reads it before anything is compiled.
const { withAppDelegate, withMainActivity, withMainApplication } = require('expo/config-plugins')
const { insertLines } = require('./insertLines')

const SDK = 'co.ab180.airbridge.reactnative.AirbridgeReactNative'
/** The last part of the link with which iAM Smart returns. The SDK must not see it: it contains a secret code. */
const IAM_SMART = 'iamsmart'

/**
 * Starts the SDK of the attribution service in the native app, and passes it the links that open the app.
 *
 * `airbridge.json` has its settings. With these the SDK ignores links that don't belong to the service: the app gets
 * them from the system. On iOS the SDK also starts without the user's answer about tracking. The app never asks for
 * this, and the SDK would wait for 30 seconds.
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
      `    ${SDK}.initializeSDK(this, ${name}, ${token})`,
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
    if (intent.data?.lastPathSegment != "${IAM_SMART}") ${SDK}.trackDeeplink(intent)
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
