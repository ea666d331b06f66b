const { withAppDelegate, withInfoPlist } = require('expo/config-plugins')

/**
 * Built with Xcode 27 or later, an app ends as it starts unless its window stands in a scene. Expo's library brings the
 * scene, which makes the window and starts React Native; its template still does both in the app delegate.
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
