const { withMainActivity } = require('expo/config-plugins')
const { insertLines } = require('./insertLines')

/**
 * A link, a tapped message and a return from iAM Smart are for now. Android keeps what opened the app, and hands it over
 * again whenever it makes the app's window anew: after it has ended the app to free memory, when the letters grow, from
 * the list of recent apps. And it keeps the first, where the newest counts.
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
