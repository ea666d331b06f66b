import { isOn, isOpen, isSeen, MOMENT, nameOf, views } from './phoneHand'
import { placeOf } from './phoneLayout'
import { pass } from './phoneMotion'
import { isList, longest, swipe } from './phoneScrolling'
import { everyView, type View } from './phoneTree'
import { tapOn } from './phoneTouch'
import { handOn } from './phoneTyping'

// Uses all controls of a screen, to find those that don't work on phones. What a control is for is tested elsewhere.

/** What went wrong while controls were tried, each fault with its screen and control. */
export const faults: string[] = []
const OPENING_SCREEN = 'opening it'
let currentAction = OPENING_SCREEN
/** Adds a fault to `controlFaults`, with the screen and the control that are being tried. */
export const complain = (fault: string) => void faults.push(`${currentAction}: ${fault}`)

const getVisibleViews = (isMatch: (view: View) => boolean) => views().filter(view => isMatch(view) && isSeen(view))

async function typeInto(view: View) {
  const field = handOn(view)
  await field.touch()
  await field.type('A1 23')
  await field.leave()
  await pass(MOMENT)
  const drawn = views().find(({ tag }) => tag === view.tag)?.props?.text ?? ''
  if (field.text !== drawn) complain(`the phone shows "${field.text}", the app knows "${String(drawn)}"`)
  if (field.reloads) complain('the keyboard is reloaded while the user types')
}

/** Scrolls a list, and checks that its buttons can still be pressed afterwards. */
async function scroll(list: View) {
  if (longest(list) < 2) return
  const before = getVisibleViews(isOn).map(nameOf)
  for (const part of [0.72, 0.31]) await swipe(list, longest(list) * part)
  await pass(MOMENT)
  const off = views().filter(view => before.includes(nameOf(view)) && view.props?.onClick && !isOn(view))
  if (off.length) complain(`"${off.map(nameOf).join('", "')}" can't be pressed any more`)
}

async function press(button: View) {
  await tapOn(button)
  await pass(MOMENT)
}

/** Some lists have hundreds of rows. */
const MAX_TRIED = 40
/** In points. Controls that begin above it belong to the header. */
const HEADER_HEIGHT = 40

/** `key` is different for each popup that opens. A popup must have a button that closes it. */
type ScreenState = { name: string; key?: string; isPopUp: boolean }
/** Returns which screen is open. It may first go back to the screen under test. */
type GetScreenState = () => ScreenState | Promise<ScreenState>

/**
 * Tries the visible controls of a screen one by one, and of all popups that open: presses buttons, types into fields
 * and scrolls lists. What goes wrong is added to `controlFaults`.
 */
export async function tryAll(getScreenState: GetScreenState) {
  await tryControls(getScreenState)
  currentAction = OPENING_SCREEN
}

async function tryControls(getScreenState: GetScreenState) {
  const triedByScreen = new Map<string | undefined, Set<string>>()
  for (let tries = 0; tries < 60; tries++) {
    const { name, key, isPopUp } = await getScreenState()
    const triedHere = triedByScreen.get(key) ?? new Set()
    triedByScreen.set(key, triedHere)
    const rows = new Set(getVisibleViews(isList).flatMap(({ children }) => everyView(children).map(({ tag }) => tag)))
    const found = getVisibleViews(view => (isOn(view) || isList(view) || isOpen(view)) && !triedHere.has(nameOf(view)))
    // The topmost control of a popup closes it, and controls in the header leave a screen. They are tried last.
    const isExit = (view: View) => (isPopUp ? view === found[0] : placeOf(view).y < HEADER_HEIGHT)
    const remaining = [...found.filter(view => !isExit(view)), ...found.filter(isExit)]
    // After a few rows of a popup's list, its buttons come first.
    const wantsRow = !isPopUp || triedHere.size < 6
    const next = remaining.find(isList) ?? remaining.find(({ tag }) => rows.has(tag) === wantsRow) ?? remaining[0]
    if (!isPopUp && (!next || triedHere.size > MAX_TRIED)) return
    if (!next) {
      // A loading overlay may still cover the popup.
      await pass(5 * MOMENT)
      if ((await getScreenState()).key === key && !getVisibleViews(isOn).length) return complain('no button closes it')
      triedHere.clear()
      continue
    }
    triedHere.add(nameOf(next))
    const [action, tryControl] = isList(next)
      ? (['scrolling a list', scroll] as const)
      : isOpen(next)
        ? ([`typing into ${nameOf(next)}`, typeInto] as const)
        : ([`pressing ${nameOf(next)}`, press] as const)
    currentAction = `${name}, ${action}`
    await tryControl(next)
  }
  complain('it never ends')
}
