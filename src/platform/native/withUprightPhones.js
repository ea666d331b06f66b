const { withInfoPlist, withMainActivity } = require('expo/config-plugins')
const { insertLines } = require('./insertLines')

const UPRIGHT = 'UIInterfaceOrientationPortrait'
const TURNED = ['PortraitUpsideDown', 'LandscapeLeft', 'LandscapeRight'].map(way => `UIInterfaceOrientation${way}`)

/**
 * Keeps phones in portrait orientation, and lets tablets rotate. Android has only one setting for both. So there the
 * app sets the orientation when it starts, and again when a phone is folded or unfolded.
 * @type {import('expo/config-plugins').ConfigPlugin}
 */
exports.withUprightPhones = config => {
  withInfoPlist(config, mod => {
    mod.modResults.UISupportedInterfaceOrientations = [UPRIGHT]
    mod.modResults['UISupportedInterfaceOrientations~ipad'] = [UPRIGHT, ...TURNED]
    return mod
  })
  withMainActivity(config, mod => {
    insertLines(mod.modResults, 'turning', /super\.onCreate\(/, 1, '    turn(resources.configuration)')
    insertLines(
      mod.modResults,
      'turning of tablets',
      /^class MainActivity/,
      1,
      `  private fun turn(configuration: android.content.res.Configuration) {
    requestedOrientation =
      if (configuration.smallestScreenWidthDp < 600) android.content.pm.ActivityInfo.SCREEN_ORIENTATION_PORTRAIT
      else android.content.pm.ActivityInfo.SCREEN_ORIENTATION_UNSPECIFIED
  }

  override fun onConfigurationChanged(configuration: android.content.res.Configuration) {
    super.onConfigurationChanged(configuration)
    turn(configuration)
  }
`,
    )
    return mod
  })
  return config
}
