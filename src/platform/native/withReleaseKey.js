const { withAppBuildGradle } = require('expo/config-plugins')

const KEY = `
        release {
            storeFile file(System.getenv('ANDROID_KEYSTORE'))
            storePassword System.getenv('ANDROID_KEYSTORE_PASSWORD')
            keyAlias System.getenv('ANDROID_KEY_ALIAS')
            keyPassword System.getenv('ANDROID_KEY_PASSWORD')
        }`

/**
 * Signs release builds with the lender's key. The template's key is public. Gradle reads the lender's key from
 * environment variables, so nothing of it is written to a file.
 * @type {import('expo/config-plugins').ConfigPlugin}
 */
exports.withReleaseKey = config =>
  withAppBuildGradle(config, mod => {
    mod.modResults.contents = mod.modResults.contents
      .replace(/(buildTypes \{.*?release \{.*?signingConfigs\.)debug/s, '$1release')
      .replace('signingConfigs {', `$&${KEY}`)
    return mod
  })
