// Plain JavaScript, because Expo reads it before anything is compiled.
const { CodeGenerator, withAppDelegate, withMainActivity, withMainApplication } = require('expo/config-plugins')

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
    insert(mod.modResults, 'start', /super\.onCreate\(\)/, 1, `    ${KIT}.initializeSDK(this, ${name}, ${token})`)
    return mod
  })
  withMainActivity(config, mod => {
    insert(
      mod.modResults,
      'links',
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
    insert(file, 'kit', /^import React$/, 1, 'import airbridge_react_native_sdk')
    insert(file, 'start', /let delegate =/, 0, `    AirbridgeReactNative.initializeSDK(name: ${name}, token: ${token})`)
    insert(file, 'links', /OpenURLOptionsKey: Any\] =/, 2, '    AirbridgeReactNative.trackDeeplink(url: url)')
    const webLinks = '    AirbridgeReactNative.trackDeeplink(userActivity: userActivity)'
    insert(file, 'web links', /restorationHandler: @escaping/, 2, webLinks)
    return mod
  })
  return config
}

/** Puts lines so many lines after the one that matches. A second run replaces them. */
function insert(file, tag, anchor, offset, newSrc) {
  file.contents = CodeGenerator.mergeContents({
    src: file.contents,
    tag: `attribution ${tag}`,
    anchor,
    offset,
    newSrc,
    comment: '//',
  }).contents
}
