const { withAppBuildGradle } = require('expo/config-plugins')

const KEY = `
        release {
            storeFile file(System.getenv('ANDROID_KEYSTORE'))
            storePassword System.getenv('ANDROID_KEYSTORE_PASSWORD')
            keyAlias System.getenv('ANDROID_KEY_ALIAS')
            keyPassword System.getenv('ANDROID_KEY_PASSWORD')
        }`

/**
 * Signs what the store gets with the lender's key, in place of the one that every copy of the template holds. Nothing of
 * the key is written down: Gradle asks the environment.
 * @type {import('expo/config-plugins').ConfigPlugin}
 */
exports.withReleaseKey = config =>
  withAppBuildGradle(config, mod => {
    mod.modResults.contents = mod.modResults.contents
      .replace(/(buildTypes \{.*?release \{.*?signingConfigs\.)debug/s, '$1release')
      .replace('signingConfigs {', `$&${KEY}`)
    return mod
  })
