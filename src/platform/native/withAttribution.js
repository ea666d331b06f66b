// Plain JavaScript, because Expo reads it before anything is compiled.
const { withAppDelegate, withMainActivity, withMainApplication } = require('expo/config-plugins')
const { insertLines } = require('./insertLines')

const KIT = 'co.ab180.airbridge.reactnative.AirbridgeReactNative'

/**
 * Starts the attribution service's kit in the native app, and shows it every link that opens the app. Its settings in
 * `airbridge.json` keep it from answering to links that are not its own: those arrive through the system.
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
    ${KIT}.trackDeeplink(intent)
  }

  override fun onNewIntent(intent: android.content.Intent) {
    super.onNewIntent(intent)
    setIntent(intent)
  }`,
    )
    return mod
  })
  withAppDelegate(config, mod => {
    const file = mod.modResults
    insertLines(file, 'attribution kit', /^import React$/, 1, 'import airbridge_react_native_sdk')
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
      '    AirbridgeReactNative.trackDeeplink(url: url)',
    )
    const webLinks = '    AirbridgeReactNative.trackDeeplink(userActivity: userActivity)'
    insertLines(file, 'attribution web links', /restorationHandler: @escaping/, 2, webLinks)
    return mod
  })
  return config
}
