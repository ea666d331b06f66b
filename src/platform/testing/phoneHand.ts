// It makes the phone, and comes first: what of the app is loaded before that is drawn by nobody.
import './phoneViews'
import { keepPress } from './phoneDrawing'
import { placeOf, screen } from './phoneLayout'
import { MOMENT, pass } from './phoneMotion'
import { isList, isSideways, longest, offsetOf, swipe } from './phoneScrolling'
import { everyView, surfaces, textOf, type View } from './phoneTree'
import { drag, isInReach, tapOn } from './phoneTouch'
import { isField, writeInto } from './phoneTyping'

export { MOMENT }

// Somebody who uses the app: they turn a page until they see what they want, and press it.

export const views = () => [...surfaces.values()].flatMap(everyView)
const stateOf = ({ props }: View) => (props?.accessibilityState ?? {}) as { disabled?: boolean; busy?: boolean }
export const isOn = (view: View) => !!view.props?.onClick && !stateOf(view).disabled && !stateOf(view).busy
export const isOpen = (view: View) => isField(view) && view.props?.editable !== false
export const nameOf = (view: View) => String(view.props?.accessibilityLabel ?? '') || textOf(view) || view.name

export function isSeen(view: View) {
  const { x, y, width, height } = placeOf(view)
  return x >= 0 && y >= 0 && x + width <= screen.width && y + height <= screen.height && isInReach(view)
}

/** Words that nobody can read: what is as wide as its content leaves nothing for what is to grow in it. */
export const squeezed = (drawn = [...surfaces.values()].flat()): string[] =>
  drawn.flatMap(view => {
    if (view.props?.display === 'none') return []
    if (view.name !== 'RCTText') return squeezed(view.children)
    const words = textOf(view).trim()
    return words && placeOf(view).width < 1 ? [words] : []
  })

/** What can be read and worked with now. */
export const inFront = () =>
  views()
    .filter(view => (view.props?.onClick || isField(view)) && isInReach(view))
    .map(view => nameOf(view) + (view.props?.onClick && !isOn(view) ? ' (off)' : ''))

/** Films and answers of the lender take their time. */
const PATIENCE_MS = 30_000

/** Turns the lists around it until it is in reach. The uppermost, where there are several. */
async function reach(what: string, isIt: (view: View) => boolean): Promise<View> {
  for (let waited = 0; waited < PATIENCE_MS; waited += 100) {
    const found = views().filter(isIt)
    const near = found.find(isInReach)
    if (near) return near
    const last = found.at(-1)
    if (last) await bringNear(last)
    await pass(100)
  }
  throw new Error(`Nobody reaches ${what}. There is: ${inFront().join(', ')}`)
}

async function bringNear(view: View) {
  const around = views().filter(list => isList(list) && everyView(list.children).some(({ tag }) => tag === view.tag))
  for (const list of around.toReversed()) {
    if (isInReach(view) || !isInReach(list)) continue
    const [at, room] = [placeOf(view), placeOf(list)]
    const way = isSideways(list)
      ? at.x + at.width / 2 - room.x - room.width / 2
      : at.y + at.height / 2 - room.y - room.height / 2
    const to = offsetOf(list)[isSideways(list) ? 'x' : 'y'] + way
    await swipe(list, Math.min(Math.max(0, to), longest(list)))
  }
}

type Name = string | RegExp
const isCalled = (name: Name) => (view: View) =>
  typeof name === 'string' ? nameOf(view) === name : name.test(nameOf(view))

async function tap(view: View) {
  keepPress(nameOf(view))
  await tapOn(view)
  await pass(MOMENT)
}

/** Presses a button once it is there and can be pressed. */
export async function press(name: Name) {
  await tap(await reach(String(name), view => isOn(view) && isCalled(name)(view)))
}

/** Drags what lies at the beginning of a track to its end. */
export async function slide(name: Name) {
  const track = placeOf(await reach(String(name), view => isOn(view) && isCalled(name)(view)))
  const half = track.height / 2
  await drag({ x: track.x + half, y: track.y + half }, { by: [track.width - track.height, 0] })
  await pass(MOMENT)
}

/** All that play this part. */
export async function pressEach(role: string) {
  const tags = views().flatMap(({ tag, props }) => (props?.role === role ? [tag] : []))
  for (const tag of tags) await tap(await reach(`a ${role}`, view => view.tag === tag))
}

export async function fill(name: Name, text: string) {
  const view = await reach(`the field ${String(name)}`, view => isOpen(view) && isCalled(name)(view))
  await writeInto(view, text)
}

async function turn(list: View, to: number) {
  await swipe(list, to)
  await pass(MOMENT)
}

/** Turns the list that is in front to its end, as whoever reads it all. */
export async function readToTheEnd() {
  const list = await reach('a list', view => isList(view) && !isSideways(view))
  await turn(list, longest(list))
}

/** Turns a row of pages to one of them. */
export async function turnPages(to: number) {
  const pages = await reach('pages side by side', view => isList(view) && isSideways(view))
  await turn(pages, to * placeOf(pages).width)
}

/** Turns a wheel until the row lies in its middle, not quite to the point. Some are turned by a press on it. */
export async function turnWheel(name: string, row: Name) {
  const isWheel = ({ props, children }: View) =>
    props?.accessibilityLabel === name && everyView(children).some(isCalled(row))
  const wheel = await reach(`the wheel ${name} with ${String(row)}`, isWheel)
  const list = everyView([wheel]).find(isList)
  if (!list) return press(row)
  const [at, room] = [placeOf(everyView(list.children).find(isCalled(row))!), placeOf(list)]
  await turn(list, offsetOf(list).y + at.y + at.height / 2 - room.y - room.height / 2 + 9)
}
