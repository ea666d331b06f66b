import { Platform } from 'react-native'
import { beginDrags, cancelDrags, liftDrags, moveDrags, type Point } from './phoneGestures'
import { isWindow, placeOf, screen } from './phoneLayout'
import { pass } from './phoneMotion'
import { everyView, nativeFabricUIManager, surfaces, tell, type View } from './phoneTree'

// Fingers. The phone finds the view under one, and tells React Native of each movement until a gesture takes the finger.

const FRAME_MS = 16
const isIOS = Platform.OS === 'ios'

/** Android counts in pixels, with half of the digits. */
const asTold = (points: number) =>
  isIOS ? points : Math.fround(Math.fround(points * screen.density) / Math.fround(screen.density))

type Sides = { left?: number; right?: number; top?: number; bottom?: number }
function isOn(view: View, { x, y }: Point) {
  const slop = (view.props?.hitSlop ?? 0) as number | Sides
  const {
    left = 0,
    right = 0,
    top = 0,
    bottom = 0,
  } = typeof slop === 'number' ? { left: slop, right: slop, top: slop, bottom: slop } : slop
  const box = placeOf(view)
  return x >= box.x - left && x < box.x + box.width + right && y >= box.y - top && y < box.y + box.height + bottom
}

const depthOf = ({ props }: View) => Number(props?.zIndex ?? 0)

/** The uppermost view at a place that takes touches, after all those that it stands in. */
function findIn(views: View[], at: Point): View[] | undefined {
  for (const view of views.toSorted((one, other) => depthOf(one) - depthOf(other)).toReversed()) {
    const { pointerEvents = 'auto', overflow = 'visible', opacity = 1 } = view.props ?? {}
    if (pointerEvents === 'none' || (isIOS && Number(opacity) < 0.01)) continue
    const isInside = isOn(view, at)
    if (!isInside && overflow !== 'visible') continue
    const inner = pointerEvents !== 'box-only' && findIn(view.children, at)
    if (inner) return [view, ...inner]
    if (isInside && pointerEvents !== 'box-none') return [view]
  }
  return undefined
}

/** The system's windows lie over all else. */
function viewsUnder(at: Point) {
  const views = [...surfaces.values()].flat()
  for (const window of everyView(views).filter(isWindow).toReversed()) {
    const found = findIn(window.children, at)
    if (found) return found
  }
  return findIn(views, at) ?? []
}

// Android then lets no gesture have the finger.
Object.assign(nativeFabricUIManager, {
  setIsJSResponder(_view: View, isResponder: boolean, blocksOthers: boolean) {
    if (!isIOS && isResponder && blocksOthers) cancelDrags()
  },
})

type Target = View | Point
const isView = (target: Target): target is View => 'tag' in target

/** Of what can be seen of it: some stand half beside the screen. */
function middleOf(view: View) {
  const { x, y, width, height } = placeOf(view)
  const middle = (from: number, to: number, end: number) =>
    to <= 0 || from >= end ? (from + to) / 2 : (Math.max(0, from) + Math.min(end, to)) / 2
  return { x: middle(x, x + width, screen.width), y: middle(y, y + height, screen.height) }
}

/** Whether a finger on its middle reaches a view, or something that lies over it. */
export const isInReach = (view: View) => viewsUnder(middleOf(view)).some(({ tag }) => tag === view.tag)

let clock = 0

/** Puts a finger on a place, or on the middle of a view. */
export function putDown(target: Target) {
  let at = isView(target) ? middleOf(target) : target
  const views = viewsUnder(at)
  if (isView(target) && !isInReach(target))
    throw new Error(`Under the finger lies another view: ${JSON.stringify(views.at(-1)?.props)}`)
  // None after a gesture has taken the finger.
  let touched = views.at(-1)
  clock = Math.max(clock + FRAME_MS, Date.now())

  function report(what: 'Start' | 'Move' | 'End' | 'Cancel') {
    if (!touched) return
    const corner = placeOf(touched)
    const touch = {
      identifier: 0,
      target: touched.tag,
      timestamp: clock,
      pageX: asTold(at.x),
      pageY: asTold(at.y),
      locationX: asTold(at.x - corner.x),
      locationY: asTold(at.y - corner.y),
    }
    const isDown = what === 'Start' || what === 'Move'
    tell(touched, `topTouch${what}`, { ...touch, changedTouches: [touch], touches: isDown ? [touch] : [] })
    if (!isDown) touched = undefined
  }

  beginDrags(views, at)
  report('Start')
  return {
    moveTo(to: Point) {
      clock += FRAME_MS
      at = to
      report(moveDrags(to, FRAME_MS) ? 'Cancel' : 'Move')
    },
    lift() {
      clock += FRAME_MS
      liftDrags()
      report('End')
    },
  }
}

type Way = { by: readonly [x: number, y: number]; inMs?: number; isFlick?: boolean }

/** A finger begins slowly, and comes to rest before it is lifted. A flick ends at full speed. */
export async function drag(target: Target, { by: [dx, dy], inMs = 200, isFlick = false }: Way) {
  const start = isView(target) ? middleOf(target) : target
  const finger = putDown(target)
  const frames = Math.ceil(inMs / FRAME_MS)
  for (let frame = 1; frame <= frames; frame++) {
    await pass(FRAME_MS)
    const part = isFlick
      ? 1 - Math.cos((frame / frames) * (Math.PI / 2))
      : (1 - Math.cos((frame / frames) * Math.PI)) / 2
    finger.moveTo({ x: start.x + dx * part, y: start.y + dy * part })
  }
  await pass(FRAME_MS)
  finger.lift()
}

/** A finger that only touches moves a little all the same. */
export const tapOn = (target: Target) => drag(target, { by: [0.6, 0.4], inMs: 50 })
