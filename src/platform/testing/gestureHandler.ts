import { setImmediate as later } from 'node:timers'
import { DeviceEventEmitter, Platform } from 'react-native'
import { getFrameOnScreen } from './layout'
import { applyAnimatedEvent } from './timeAndAnimations'
import type { View } from './viewTree'

// Simulates the native side of react-native-gesture-handler. A gesture takes over the finger once that has moved far
// enough, and measures from there. Android reports this at once, with a translation of 0. iOS reports it with the next
// movement.

const isIOS = Platform.OS === 'ios'

export type Point = { x: number; y: number }
const STATE = { none: 0, failed: 1, began: 2, cancelled: 3, active: 4, ended: 5 } as const
type State = (typeof STATE)[keyof typeof STATE]
/** Values of a gesture's `listener`. Both get its movements at once. JavaScript gets its events a little later. */
const REANIMATED_WORKLET = 1
const NATIVE_ANIMATED_EVENT = 2

type Sides = { left?: number; right?: number; top?: number; bottom?: number }
type Limit = `${'active' | 'fail'}Offset${'X' | 'Y'}${'Start' | 'End'}` | 'minDist'
type Config = { [limit in Limit]?: number } & { enabled?: boolean; hitSlop?: Sides }
type Gesture = { tag: number; config: Config; viewTag?: number; listener?: number }
const gestures = new Map<number, Gesture>()
const updateGesture = (tag: number, change: Partial<Gesture>) =>
  void gestures.set(tag, { ...gestures.get(tag)!, ...change })

/** The native module of react-native-gesture-handler. */
export const gestureHandlerModule = {
  createGestureHandler: (_kind: string, tag: number, config: Config) => void gestures.set(tag, { tag, config }),
  attachGestureHandler: (tag: number, viewTag: number, listener: number) => updateGesture(tag, { viewTag, listener }),
  updateGestureHandler(tag: number, config: Config) {
    updateGesture(tag, { config })
    if (config.enabled === false) endDrags(STATE.cancelled, drag => drag.gesture.tag === tag)
  },
  dropGestureHandler(tag: number) {
    gestures.delete(tag)
    activeDrags = activeDrags.filter(({ gesture }) => gesture.tag !== tag)
  },
}

type Drag = { gesture: Gesture; view: View; state: State; start: Point; at: Point; speed: Point; hasFinger: boolean }
/** One for each gesture that may follow the finger which is down. */
let activeDrags: Drag[] = []

function sendEvent({ gesture, view, state, start, at, speed }: Drag, extraFields?: object) {
  const corner = getFrameOnScreen(view)
  const event = {
    handlerTag: gesture.tag,
    numberOfPointers: 1,
    pointerType: 0,
    state,
    x: at.x - corner.x,
    y: at.y - corner.y,
    absoluteX: at.x,
    absoluteY: at.y,
    translationX: at.x - start.x,
    translationY: at.y - start.y,
    velocityX: speed.x,
    velocityY: speed.y,
    ...extraFields,
  }
  const emit = () => DeviceEventEmitter.emit('onGestureHandlerStateChange', event)
  if (gesture.listener === REANIMATED_WORKLET) emit()
  else if (gesture.listener === NATIVE_ANIMATED_EVENT && !extraFields)
    applyAnimatedEvent(view.tag, 'onGestureHandlerEvent', event)
  else later(emit)
}

function change(drag: Drag, state: State) {
  const oldState = drag.state
  drag.state = state
  sendEvent(drag, { oldState })
}

const isOutside = (distance: number, start = -Infinity, end = Infinity) => distance < start || distance > end

function getStateFor({ gesture: { config }, start, at }: Drag) {
  const [x, y] = [at.x - start.x, at.y - start.y]
  const isAny = (kind: 'active' | 'fail') =>
    isOutside(x, config[`${kind}OffsetXStart`], config[`${kind}OffsetXEnd`]) ||
    isOutside(y, config[`${kind}OffsetYStart`], config[`${kind}OffsetYEnd`])
  if (isAny('fail')) return STATE.failed
  return isAny('active') || Math.hypot(x, y) >= (config.minDist ?? Infinity) ? STATE.active : STATE.began
}

/** Moves a gesture along with the finger. Returns whether the gesture has just taken over the finger. */
function follow(drag: Drag, to: Point, ms: number) {
  const { at, state, hasFinger } = drag
  drag.speed = { x: ((to.x - at.x) / ms) * 1000, y: ((to.y - at.y) / ms) * 1000 }
  drag.at = to
  if (!hasFinger) {
    const newState = getStateFor(drag)
    if (newState === STATE.failed) change(drag, newState)
    if (newState !== STATE.active) return false
    drag.hasFinger = true
    drag.start = to
    if (isIOS) return true
  }
  if (state === STATE.began) change(drag, STATE.active)
  sendEvent(drag)
  return !hasFinger
}

function end(drag: Drag, state: State) {
  if (state === STATE.ended && drag.state === STATE.began) change(drag, STATE.active)
  change(drag, state)
}
const isOver = ({ state }: Drag) => state !== STATE.began && state !== STATE.active
function endDrags(state: State, isMeant: (drag: Drag) => boolean = () => true) {
  activeDrags.filter(drag => isMeant(drag) && !isOver(drag)).forEach(drag => end(drag, state))
  activeDrags = activeDrags.filter(drag => !isOver(drag))
}

function contains({ left = 0, right = 0, top = 0, bottom = 0 }: Sides, view: View, point: Point) {
  const { x, y, width, height } = getFrameOnScreen(view)
  return point.x >= x - left && point.x <= x + width + right && point.y >= y - top && point.y <= y + height + bottom
}

/**
 * Puts a finger on the screen at `point`. Starts the enabled gestures of the touched view and its ancestors, if `point`
 * lies in their area. `views` has the outermost ancestor first, and the touched view last. Move the finger with
 * `moveGestures`, and lift it with `endGestures`.
 */
export function startGestures(views: View[], point: Point) {
  const speed = { x: 0, y: 0 }
  activeDrags = views.toReversed().flatMap(view =>
    [...gestures.values()]
      .filter(({ viewTag, config }) => viewTag === view.tag && config.enabled !== false)
      .filter(({ config }) => contains(config.hitSlop ?? {}, view, point))
      .map(gesture => ({ gesture, view, state: STATE.none, start: point, at: point, speed, hasFinger: false })),
  )
  activeDrags.forEach(drag => change(drag, STATE.began))
}

/**
 * Moves the finger to this point. If a gesture takes over the finger with this movement, ends all other gestures and
 * returns true. Otherwise returns false. `ms` is the time since the last movement.
 */
export function moveGestures(to: Point, ms: number) {
  const newOwner = activeDrags.find(drag => !isOver(drag) && follow(drag, to, ms))
  if (newOwner) endDrags(isIOS ? STATE.failed : STATE.cancelled, drag => drag !== newOwner)
  return !!newOwner
}
/** Cancels all gestures, because something else needs the finger. */
export const cancelGestures = () => endDrags(STATE.cancelled)
/** Lifts the finger. The gesture that has taken it over ends, and all others fail. */
export function endGestures() {
  endDrags(STATE.ended, ({ hasFinger }) => hasFinger)
  endDrags(STATE.failed)
}
