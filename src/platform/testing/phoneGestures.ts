import { setImmediate as later } from 'node:timers'
import { DeviceEventEmitter, Platform } from 'react-native'
import { placeOf } from './phoneLayout'
import { drive } from './phoneMotion'
import type { View } from './phoneTree'

// The native side of the library that follows a dragging finger. A gesture takes the finger once that has moved as far as it
// asks for, and counts from there. Android tells of it at once, with a way of 0; an iPhone only with the next movement.

const isIOS = Platform.OS === 'ios'

export type Point = { x: number; y: number }
const STATE = { none: 0, failed: 1, began: 2, cancelled: 3, active: 4, ended: 5 } as const
type State = (typeof STATE)[keyof typeof STATE]
/** What is told so runs on the phone's own thread. The script hears of the rest a little later. */
const BESIDE_THE_SCRIPT = 1
const MOVES_VALUES = 2

type Sides = { left?: number; right?: number; top?: number; bottom?: number }
type Limit = `${'active' | 'fail'}Offset${'X' | 'Y'}${'Start' | 'End'}` | 'minDist'
type Config = { [limit in Limit]?: number } & { enabled?: boolean; hitSlop?: Sides }
type Gesture = { tag: number; config: Config; viewTag?: number; listener?: number }
const gestures = new Map<number, Gesture>()
const amend = (tag: number, change: Partial<Gesture>) => void gestures.set(tag, { ...gestures.get(tag)!, ...change })

export const nativeGestures = {
  createGestureHandler: (_kind: string, tag: number, config: Config) => void gestures.set(tag, { tag, config }),
  attachGestureHandler: (tag: number, viewTag: number, listener: number) => amend(tag, { viewTag, listener }),
  updateGestureHandler(tag: number, config: Config) {
    amend(tag, { config })
    if (config.enabled === false) endDrags(STATE.cancelled, drag => drag.gesture.tag === tag)
  },
  dropGestureHandler(tag: number) {
    gestures.delete(tag)
    drags = drags.filter(({ gesture }) => gesture.tag !== tag)
  },
}

type Drag = { gesture: Gesture; view: View; state: State; start: Point; at: Point; speed: Point; hasFinger: boolean }
/** Of the finger that is down. */
let drags: Drag[] = []

function tell({ gesture, view, state, start, at, speed }: Drag, more?: object) {
  const corner = placeOf(view)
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
    ...more,
  }
  const emit = () => DeviceEventEmitter.emit('onGestureHandlerStateChange', event)
  if (gesture.listener === BESIDE_THE_SCRIPT) emit()
  else if (gesture.listener === MOVES_VALUES && !more) drive(view.tag, 'onGestureHandlerEvent', event)
  else later(emit)
}

function change(drag: Drag, state: State) {
  const oldState = drag.state
  drag.state = state
  tell(drag, { oldState })
}

const isBeyond = (way: number, start = -Infinity, end = Infinity) => way < start || way > end

function judge({ gesture: { config }, start, at }: Drag) {
  const [x, y] = [at.x - start.x, at.y - start.y]
  const isAny = (kind: 'active' | 'fail') =>
    isBeyond(x, config[`${kind}OffsetXStart`], config[`${kind}OffsetXEnd`]) ||
    isBeyond(y, config[`${kind}OffsetYStart`], config[`${kind}OffsetYEnd`])
  if (isAny('fail')) return STATE.failed
  return isAny('active') || Math.hypot(x, y) >= (config.minDist ?? Infinity) ? STATE.active : STATE.began
}

/** Tells whether it has just taken the finger. */
function follow(drag: Drag, to: Point, ms: number) {
  const { at, state, hasFinger } = drag
  drag.speed = { x: ((to.x - at.x) / ms) * 1000, y: ((to.y - at.y) / ms) * 1000 }
  drag.at = to
  if (!hasFinger) {
    const found = judge(drag)
    if (found === STATE.failed) change(drag, found)
    if (found !== STATE.active) return false
    drag.hasFinger = true
    drag.start = to
    if (isIOS) return true
  }
  if (state === STATE.began) change(drag, STATE.active)
  tell(drag)
  return !hasFinger
}

function end(drag: Drag, state: State) {
  if (state === STATE.ended && drag.state === STATE.began) change(drag, STATE.active)
  change(drag, state)
}
const isOver = ({ state }: Drag) => state !== STATE.began && state !== STATE.active
function endDrags(state: State, isMeant: (drag: Drag) => boolean = () => true) {
  drags.filter(drag => isMeant(drag) && !isOver(drag)).forEach(drag => end(drag, state))
  drags = drags.filter(drag => !isOver(drag))
}

function reaches({ left = 0, right = 0, top = 0, bottom = 0 }: Sides, view: View, at: Point) {
  const { x, y, width, height } = placeOf(view)
  return at.x >= x - left && at.x <= x + width + right && at.y >= y - top && at.y <= y + height + bottom
}

/** A finger goes down on the last of these views, which stands in all the others. */
export function beginDrags(views: View[], at: Point) {
  const speed = { x: 0, y: 0 }
  drags = views.toReversed().flatMap(view =>
    [...gestures.values()]
      .filter(({ viewTag, config }) => viewTag === view.tag && config.enabled !== false)
      .filter(({ config }) => reaches(config.hitSlop ?? {}, view, at))
      .map(gesture => ({ gesture, view, state: STATE.none, start: at, at, speed, hasFinger: false })),
  )
  drags.forEach(drag => change(drag, STATE.began))
}

/** Tells whether one has just taken the finger, and so ended the others. */
export function moveDrags(to: Point, ms: number) {
  const taker = drags.find(drag => follow(drag, to, ms))
  if (taker) endDrags(isIOS ? STATE.failed : STATE.cancelled, drag => drag !== taker)
  return !!taker
}
export const cancelDrags = () => endDrags(STATE.cancelled)
export function liftDrags() {
  endDrags(STATE.ended, ({ hasFinger }) => hasFinger)
  endDrags(STATE.failed)
}
