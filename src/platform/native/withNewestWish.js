const { withMainActivity } = require('expo/config-plugins')
const { insertLines } = require('./insertLines')

/**
 * Makes Android report only the newest link, tapped notification or return from iAM Smart, and report it once.
 *
 * Android stores the intent that opened the app. It delivers this intent again when it creates the app's window anew:
 * after it has ended the app to free memory, after a change of the display size, or from the list of recent apps. It
 * also keeps the first intent when a newer one arrives.
 * @type {import('expo/config-plugins').ConfigPlugin}
 */
exports.withNewestWish = config =>
  withMainActivity(config, mod => {
    const intents = 'android.content.Intent'
    insertLines(
      mod.modResults,
      'old wishes',
      /super\.onCreate\(/,
      0,
      `    val isFromRecents = (intent.flags and ${intents}.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0
    if (savedInstanceState != null || isFromRecents) intent = ${intents}(${intents}.ACTION_MAIN)`,
    )
    insertLines(
      mod.modResults,
      'newest wish',
      /^class MainActivity/,
      1,
      `  override fun onNewIntent(intent: ${intents}) {
    super.onNewIntent(intent)
    setIntent(intent)
  }
`,
    )
    return mod
  })
