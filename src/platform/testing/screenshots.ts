import { writeFileSync } from 'node:fs'
import { basename, join } from 'node:path'
import { Platform } from 'react-native'
import { getFrameInParent, screen, scrollOffsets } from './layout'
import { surfaces, type View } from './viewTree'

// Saves what the simulated phone shows, for `npm run look`, which makes screenshots of it. Other test runs save
// nothing.

const { LOOK_INTO: folder, LOOK_AT = '', LOOK_IN } = process.env
/** The app's language for the screenshots. Undefined: its usual one. */
export const screenshotLanguage = LOOK_IN
/** Whether `npm run look` has started this test, to make screenshots. */
export const isTakingScreenshots = !!folder
const namePattern = new RegExp(LOOK_AT, 'i')
/** Returns whether a test should show this screen. False only if `npm run look` was asked for other screens. */
export const isScreenSelected = (name: string) => !folder || namePattern.test(name)

const serialize = (view: View): object => ({
  name: view.name,
  tag: view.tag,
  frame: getFrameInParent(view),
  scrolled: scrollOffsets.get(view.tag),
  props: view.props ?? {},
  children: view.children.map(serialize),
})

const NOT_IN_FILE_NAMES = /[^\w\u4e00-\u9fff]+/g

let presses = 0
/**
 * Saves the rendered views for a screenshot, if `npm run look` has asked for it. Call it just before a button is
 * pressed. The screenshot is named after the test file, the number of the press and the label of the button.
 */
export function saveViewsBeforePress(button: string) {
  const testName = basename(expect.getState().testPath ?? '').replace(/\..*/, '')
  saveViewsForScreenshot(`${testName} ${String(++presses).padStart(2, '0')} ${button}`)
}

/**
 * Saves the rendered views as JSON, from which `npm run look` makes a screenshot with this name. Does nothing if
 * `npm run look` hasn't started the test, or was asked for other screens.
 */
export function saveViewsForScreenshot(name: string) {
  if (!folder || !isScreenSelected(name)) return
  const file = `${name.replace(NOT_IN_FILE_NAMES, '_').slice(0, 60)}-${Platform.OS}.json`
  writeFileSync(join(folder, file), JSON.stringify({ screen, views: [...surfaces.values()].flat().map(serialize) }))
}
