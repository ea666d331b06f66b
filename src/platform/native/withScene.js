const { withAppDelegate, withInfoPlist } = require('expo/config-plugins')

/**
 * Moves the app's window into a scene. An app that was built with Xcode 27 or later crashes at the start without one.
 * Expo's library has a scene delegate that creates the window and starts React Native. Expo's template still does both
 * in the app delegate.
 * @type {import('expo/config-plugins').ConfigPlugin}
 */
exports.withScene = config => {
  withInfoPlist(config, mod => {
    mod.modResults.UIApplicationSceneManifest = {
      UIApplicationSupportsMultipleScenes: false,
      UISceneConfigurations: {
        UIWindowSceneSessionRoleApplication: [
          { UISceneConfigurationName: 'Main', UISceneDelegateClassName: '$(PRODUCT_MODULE_NAME).SceneDelegate' },
        ],
      },
    }
    return mod
  })
  withAppDelegate(config, mod => {
    mod.modResults.contents = mod.modResults.contents
      .replace(
        'class AppDelegate: ExpoAppDelegate {',
        'class AppDelegate: ExpoAppDelegate, ExpoReactNativeFactoryProvider {',
      )
      .replace(/^ *window = UIWindow\(.*\n/m, '')
      .replace(/^ *factory\.startReactNative\([^)]*\)\n/m, '')
      .replace(/^class ReactNativeDelegate/m, 'class SceneDelegate: ExpoAppSceneDelegate {}\n\n$&')
    return mod
  })
  return config
}
