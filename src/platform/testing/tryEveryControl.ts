import { isPressable, isEditable, isFullyVisible, AFTER_PRESS_MS, getLabel, getViewsOnAllSurfaces } from './touchInput'
import { getFrameOnScreen } from './layout'
import { advanceTime } from './timeAndAnimations'
import { isScrollView, getMaxScrollOffset, swipeTo } from './scrolling'
import { getAllViews, type View } from './viewTree'
import { tap } from './fingers'
import { controlTextField } from './textFields'

// Uses all controls of a screen, to find those that don't work on phones. What a control is for is tested elsewhere.

/** What went wrong while controls were tried, each fault with its screen and control. */
export const controlFaults: string[] = []
const OPENING_SCREEN = 'opening it'
let currentAction = OPENING_SCREEN
/** Adds a fault to `controlFaults`, with the screen and the control that are being tried. */
export const addControlFault = (fault: string) => void controlFaults.push(`${currentAction}: ${fault}`)

const getVisibleViews = (isMatch: (view: View) => boolean) =>
  getViewsOnAllSurfaces().filter(view => isMatch(view) && isFullyVisible(view))

async function typeInto(view: View) {
  const field = controlTextField(view)
  await field.focus()
  await field.type('A1 23')
  await field.blur()
  await advanceTime(AFTER_PRESS_MS)
  const drawn = getViewsOnAllSurfaces().find(({ tag }) => tag === view.tag)?.props?.text ?? ''
  if (field.text !== drawn) addControlFault(`the phone shows "${field.text}", the app knows "${String(drawn)}"`)
  if (field.keyboardReloads) addControlFault('the keyboard is reloaded while the user types')
}

/** Scrolls a list, and checks that this disables none of the visible buttons. */
async function scroll(list: View) {
  if (getMaxScrollOffset(list) < 2) return
  const before = getVisibleViews(isPressable).map(getLabel)
  for (const part of [0.72, 0.31]) await swipeTo(list, getMaxScrollOffset(list) * part)
  await advanceTime(AFTER_PRESS_MS)
  const off = getViewsOnAllSurfaces().filter(
    view => before.includes(getLabel(view)) && view.props?.onClick && !isPressable(view),
  )
  if (off.length) addControlFault(`"${off.map(getLabel).join('", "')}" can't be pressed any more`)
}

async function press(button: View) {
  await tap(button)
  await advanceTime(AFTER_PRESS_MS)
}

/** Some lists have hundreds of rows. */
const MAX_TRIED = 40
/** Counts the controls of popups too. A screen that needs more opens the same popups again and again. */
const MAX_TRIED_IN_ALL = 60
/** In points. Controls that begin above it belong to the header. */
const HEADER_HEIGHT = 40

/** `key` is different for each popup that opens. A popup must have a button that closes it. */
type ScreenState = { name: string; key?: string; isPopUp: boolean }
/** Returns which screen or popup is open. First goes back to the screen under test if a control has left it. */
type ReturnToScreen = () => ScreenState | Promise<ScreenState>

/**
 * Uses the visible controls of a screen one by one, and those of all popups that open: presses buttons, types into
 * fields and scrolls lists. Of several controls with the same label, uses only one. Adds each fault to `controlFaults`,
 * and never fails itself.
 *
 * Calls `returnToScreen` before each control. This function must go back to the screen under test if a control has left
 * it, and return which screen or popup is open then.
 *
 * Stops after about 40 controls of the screen. If the screen and its popups need more than 60, that counts as a fault.
 */
export async function tryEveryControl(returnToScreen: ReturnToScreen) {
  await tryControls(returnToScreen)
  currentAction = OPENING_SCREEN
}

async function tryControls(returnToScreen: ReturnToScreen) {
  const triedByScreen = new Map<string | undefined, Set<string>>()
  for (let tries = 0; tries < MAX_TRIED_IN_ALL; tries++) {
    const { name, key, isPopUp } = await returnToScreen()
    const triedHere = triedByScreen.get(key) ?? new Set()
    triedByScreen.set(key, triedHere)
    const rows = new Set(
      getVisibleViews(isScrollView).flatMap(({ children }) => getAllViews(children).map(({ tag }) => tag)),
    )
    const found = getVisibleViews(
      view => (isPressable(view) || isScrollView(view) || isEditable(view)) && !triedHere.has(getLabel(view)),
    )
    // The topmost control of a popup closes it, and controls in the header leave a screen. They are tried last.
    const isExit = (view: View) => (isPopUp ? view === found[0] : getFrameOnScreen(view).y < HEADER_HEIGHT)
    const remaining = [...found.filter(view => !isExit(view)), ...found.filter(isExit)]
    // After a few rows of a popup's list, its buttons come first.
    const wantsRow = !isPopUp || triedHere.size < 6
    const next = remaining.find(isScrollView) ?? remaining.find(({ tag }) => rows.has(tag) === wantsRow) ?? remaining[0]
    if (!isPopUp && (!next || triedHere.size > MAX_TRIED)) return
    if (!next) {
      // A loading overlay may still cover the popup.
      await advanceTime(5 * AFTER_PRESS_MS)
      if ((await returnToScreen()).key === key && !getVisibleViews(isPressable).length)
        return addControlFault('no button closes it')
      triedHere.clear()
      continue
    }
    triedHere.add(getLabel(next))
    const [action, tryControl] = isScrollView(next)
      ? (['scrolling a list', scroll] as const)
      : isEditable(next)
        ? ([`typing into ${getLabel(next)}`, typeInto] as const)
        : ([`pressing ${getLabel(next)}`, press] as const)
    currentAction = `${name}, ${action}`
    await tryControl(next)
  }
  addControlFault('it never ends')
}
