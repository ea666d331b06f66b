// Must come first. It replaces React Native's native side, and app code that is loaded earlier is never rendered.
import './phoneViews'
import { keepPress } from './phoneDrawing'
import { placeOf, screen } from './phoneLayout'
import { MOMENT, pass } from './phoneMotion'
import { isList, isSideways, longest, offsetOf, swipe } from './phoneScrolling'
import { everyView, surfaces, textOf, type View } from './phoneTree'
import { drag, isInReach, tapOn } from './phoneTouch'
import { isField, writeInto } from './phoneTyping'

export { MOMENT }

// Controls the app as a user does by touch: they scroll until they see a control, and press it. `screenReaderInput` has
// the same functions for users who hear the app.

/** Returns all views of the app, each parent before its children, with the hidden ones. */
export const views = () => [...surfaces.values()].flatMap(everyView)
const stateOf = ({ props }: View) => (props?.accessibilityState ?? {}) as { disabled?: boolean; busy?: boolean }
/** Returns whether a view takes presses, and is neither disabled nor busy. */
export const isOn = (view: View) => !!view.props?.onClick && !stateOf(view).disabled && !stateOf(view).busy
/** Returns whether a view is a text field that takes input. */
export const isOpen = (view: View) => isField(view) && view.props?.editable !== false
/** Returns what a user would call a view: its accessibility label, or else its text, or else its native type. */
export const nameOf = (view: View) => String(view.props?.accessibilityLabel ?? '') || textOf(view) || view.name

/** Returns whether a view is completely on the screen and can be touched. */
export function isSeen(view: View) {
  const { x, y, width, height } = placeOf(view)
  return x >= 0 && y >= 0 && x + width <= screen.width && y + height <= screen.height && isInReach(view)
}

/**
 * Returns the texts that are invisible because they have no width. A child that only has `flex` gets no width if its
 * parent is as wide as its content.
 */
export const squeezed = (roots = [...surfaces.values()].flat()): string[] =>
  roots.flatMap(view => {
    if (view.props?.display === 'none') return []
    if (view.name !== 'RCTText') return squeezed(view.children)
    const text = textOf(view).trim()
    return text && placeOf(view).width < 1 ? [text] : []
  })

/** Returns the labels of all buttons and fields that can be touched now. Disabled and busy buttons end in " (off)". */
export const inFront = () =>
  views()
    .filter(view => (view.props?.onClick || isField(view)) && isInReach(view))
    .map(view => nameOf(view) + (view.props?.onClick && !isOn(view) ? ' (off)' : ''))

/** Animations and the lender's answers take time. */
const TIMEOUT_MS = 30_000

/**
 * Returns the first matching view that can be touched, once there is one. Scrolls the lists around the last match to
 * find it. `description` is for the error message.
 */
async function waitUntilReachable(description: string, isMatch: (view: View) => boolean): Promise<View> {
  for (let waited = 0; waited < TIMEOUT_MS; waited += 100) {
    const found = views().filter(isMatch)
    const reachable = found.find(isInReach)
    if (reachable) return reachable
    const last = found.at(-1)
    if (last) await scrollIntoView(last)
    await pass(100)
  }
  throw new Error(`Can't reach ${description}. These can be touched: ${inFront().join(', ')}`)
}

async function scrollIntoView(view: View) {
  const lists = views().filter(list => isList(list) && everyView(list.children).some(({ tag }) => tag === view.tag))
  for (const list of lists.toReversed()) {
    if (isInReach(view) || !isInReach(list)) continue
    const [at, frame] = [placeOf(view), placeOf(list)]
    const distance = isSideways(list)
      ? at.x + at.width / 2 - frame.x - frame.width / 2
      : at.y + at.height / 2 - frame.y - frame.height / 2
    const to = offsetOf(list)[isSideways(list) ? 'x' : 'y'] + distance
    await swipe(list, Math.min(Math.max(0, to), longest(list)))
  }
}

type Label = string | RegExp
const hasLabel = (label: Label) => (view: View) =>
  typeof label === 'string' ? nameOf(view) === label : label.test(nameOf(view))

async function tapAndWait(view: View) {
  keepPress(nameOf(view))
  await tapOn(view)
  await pass(MOMENT)
}

/** Presses the button with this label. Scrolls to it, and waits up to 30 seconds until it is enabled. */
export async function press(label: Label) {
  await tapAndWait(await waitUntilReachable(String(label), view => isOn(view) && hasLabel(label)(view)))
}

/** Drags the thumb of a slide-to-confirm control from the start of its track to the end. */
export async function slide(label: Label) {
  const track = placeOf(await waitUntilReachable(String(label), view => isOn(view) && hasLabel(label)(view)))
  const half = track.height / 2
  await drag({ x: track.x + half, y: track.y + half }, { by: [track.width - track.height, 0] })
  await pass(MOMENT)
}

/** Presses every view that has this `role` now, such as `checkbox`. */
export async function pressEach(role: string) {
  const tags = views().flatMap(({ tag, props }) => (props?.role === role ? [tag] : []))
  for (const tag of tags) await tapAndWait(await waitUntilReachable(`a ${role}`, view => view.tag === tag))
}

/**
 * Types into the field with this label, in place of its text. Scrolls to it, and waits up to 30 seconds until it can be
 * edited.
 */
export async function fill(label: Label, text: string) {
  const view = await waitUntilReachable(`the field ${String(label)}`, view => isOpen(view) && hasLabel(label)(view))
  await writeInto(view, text)
}

async function scrollTo(list: View, offset: number) {
  await swipe(list, offset)
  await pass(MOMENT)
}

/** Scrolls the vertical list in front to its end, like a user who reads everything. */
export async function readToTheEnd() {
  const list = await waitUntilReachable('a list', view => isList(view) && !isSideways(view))
  await scrollTo(list, longest(list))
}

/** Swipes a row of pages to the page with this index, counted from 0. */
export async function turnPages(index: number) {
  const pages = await waitUntilReachable('a row of pages', view => isList(view) && isSideways(view))
  await scrollTo(pages, index * placeOf(pages).width)
}

/**
 * Selects a row on a wheel picker. `label` belongs to the wheel, `row` is the text of the row. The finger stops a few
 * points beside the row, as real ones do. A picker that doesn't scroll gets a press on the row.
 */
export async function turnWheel(label: string, row: Label) {
  const isWheel = ({ props, children }: View) =>
    props?.accessibilityLabel === label && everyView(children).some(hasLabel(row))
  const wheel = await waitUntilReachable(`the wheel ${label} with ${String(row)}`, isWheel)
  const list = everyView([wheel]).find(isList)
  if (!list) return press(row)
  const [at, frame] = [placeOf(everyView(list.children).find(hasLabel(row))!), placeOf(list)]
  await scrollTo(list, offsetOf(list).y + at.y + at.height / 2 - frame.y - frame.height / 2 + 9)
}
