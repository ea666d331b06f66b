import { Platform } from 'react-native'
import { startGestures, cancelGestures, endGestures, moveGestures, type Point } from './gestureHandler'
import { isModal, getFrameOnScreen, screen } from './layout'
import { advanceTime } from './timeAndAnimations'
import { getAllViews, nativeFabricUIManager, surfaces, sendViewEvent, type View } from './viewTree'

// Simulates fingers. The phone finds the touched view, and notifies React Native of each movement until a gesture takes
// over the finger.

const FRAME_MS = 16
const isIOS = Platform.OS === 'ios'

/** Android converts positions from pixels, with half the precision. */
const toNativePrecision = (points: number) =>
  isIOS ? points : Math.fround(Math.fround(points * screen.density) / Math.fround(screen.density))

type Sides = { left?: number; right?: number; top?: number; bottom?: number }
function containsPoint(view: View, { x, y }: Point) {
  const slop = (view.props?.hitSlop ?? 0) as number | Sides
  const {
    left = 0,
    right = 0,
    top = 0,
    bottom = 0,
  } = typeof slop === 'number' ? { left: slop, right: slop, top: slop, bottom: slop } : slop
  const box = getFrameOnScreen(view)
  return x >= box.x - left && x < box.x + box.width + right && y >= box.y - top && y < box.y + box.height + bottom
}

const getZIndex = ({ props }: View) => Number(props?.zIndex ?? 0)

/** Returns the topmost view at a point that takes touches, preceded by all views around it. */
function findTouchedViews(views: View[], at: Point): View[] | undefined {
  for (const view of views.toSorted((one, other) => getZIndex(one) - getZIndex(other)).toReversed()) {
    const { pointerEvents = 'auto', overflow = 'visible', opacity = 1 } = view.props ?? {}
    if (pointerEvents === 'none' || (isIOS && Number(opacity) < 0.01)) continue
    const isInside = containsPoint(view, at)
    if (!isInside && overflow !== 'visible') continue
    const inner = pointerEvents !== 'box-only' && findTouchedViews(view.children, at)
    if (inner) return [view, ...inner]
    if (isInside && pointerEvents !== 'box-none') return [view]
  }
  return undefined
}

const isOnScreen = ({ x, y }: Point) => x >= 0 && y >= 0 && x < screen.width && y < screen.height

/**
 * Returns the touched view at a point, preceded by all views around it. Native modals lie above everything else.
 * Returns nothing for a point off the screen.
 */
function getViewsAt(at: Point) {
  if (!isOnScreen(at)) return []
  const views = [...surfaces.values()].flat()
  for (const window of getAllViews(views).filter(isModal).toReversed()) {
    const found = findTouchedViews(window.children, at)
    if (found) return found
  }
  return findTouchedViews(views, at) ?? []
}

// On Android no gesture gets the finger after this call.
Object.assign(nativeFabricUIManager, {
  setIsJSResponder(_view: View, isResponder: boolean, blocksOthers: boolean) {
    if (!isIOS && isResponder && blocksOthers) cancelGestures()
  },
})

type Target = View | Point
const isView = (target: Target): target is View => 'tag' in target

/** Returns the middle of the part of a view that is on the screen. Something may cover it. */
function getCentreOnScreen(view: View) {
  const { x, y, width, height } = getFrameOnScreen(view)
  const middle = (from: number, to: number, end: number) =>
    to <= 0 || from >= end ? (from + to) / 2 : (Math.max(0, from) + Math.min(end, to)) / 2
  return { x: middle(x, x + width, screen.width), y: middle(y, y + height, screen.height) }
}

/**
 * Returns whether a touch on the middle of a view reaches the view, or a view inside it. False if another view gets the
 * touch, or if the view is off the screen. If only a part of the view is on the screen, the middle of that part counts.
 */
export const isTouchable = (view: View) => getViewsAt(getCentreOnScreen(view)).some(({ tag }) => tag === view.tag)

let clock = 0

/**
 * Puts a finger on a point of the screen, or on the middle of a view. Returns functions to move the finger to another
 * point and to lift it. Throws an error if the view isn't touchable (see `isTouchable`).
 */
export function touchDown(target: Target) {
  let at = isView(target) ? getCentreOnScreen(target) : target
  const views = getViewsAt(at)
  if (isView(target) && !isTouchable(target))
    throw new Error(
      views.length
        ? `Another view covers this one: ${JSON.stringify(views.at(-1)?.props)}`
        : `No touch reaches this view: ${JSON.stringify(target.props)}`,
    )
  // Undefined once a gesture has taken over the finger.
  let touched = views.at(-1)
  clock = Math.max(clock + FRAME_MS, Date.now())

  function report(what: 'Start' | 'Move' | 'End' | 'Cancel') {
    if (!touched) return
    const corner = getFrameOnScreen(touched)
    const touch = {
      identifier: 0,
      target: touched.tag,
      timestamp: clock,
      pageX: toNativePrecision(at.x),
      pageY: toNativePrecision(at.y),
      locationX: toNativePrecision(at.x - corner.x),
      locationY: toNativePrecision(at.y - corner.y),
    }
    const isDown = what === 'Start' || what === 'Move'
    sendViewEvent(touched, `topTouch${what}`, { ...touch, changedTouches: [touch], touches: isDown ? [touch] : [] })
    if (!isDown) touched = undefined
  }

  startGestures(views, at)
  report('Start')
  return {
    moveTo(to: Point) {
      clock += FRAME_MS
      at = to
      report(moveGestures(to, FRAME_MS) ? 'Cancel' : 'Move')
    },
    lift() {
      clock += FRAME_MS
      endGestures()
      report('End')
    },
  }
}

type DragOptions = {
  /** How far the finger moves, in points. */
  by: readonly [x: number, y: number]
  /** How long the movement takes. */
  inMs?: number
  /** Lifts the finger at full speed. Otherwise it slows down first. */
  isFlick?: boolean
}

/**
 * Drags a finger across the screen and lifts it. Starts at a point, or at the middle of a view. With `isFlick` the
 * finger is lifted at full speed, otherwise it slows down first. Only moves what the app moves itself. To scroll a
 * list, use `swipeTo`. Throws an error if the view isn't touchable (see `isTouchable`).
 */
export async function drag(target: Target, { by: [dx, dy], inMs = 200, isFlick = false }: DragOptions) {
  const start = isView(target) ? getCentreOnScreen(target) : target
  const finger = touchDown(target)
  const frames = Math.ceil(inMs / FRAME_MS)
  for (let frame = 1; frame <= frames; frame++) {
    await advanceTime(FRAME_MS)
    const part = isFlick
      ? 1 - Math.cos((frame / frames) * (Math.PI / 2))
      : (1 - Math.cos((frame / frames) * Math.PI)) / 2
    finger.moveTo({ x: start.x + dx * part, y: start.y + dy * part })
  }
  await advanceTime(FRAME_MS)
  finger.lift()
}

/** Taps a point of the screen, or the middle of a view. The finger moves slightly, as real ones do. */
export const tap = (target: Target) => drag(target, { by: [0.6, 0.4], inMs: 50 })
