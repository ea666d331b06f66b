import { cloneElement, createElement, useLayoutEffect, useReducer, useRef, useState } from 'react'
import type { ElementType, PointerEvent, ReactElement } from 'react'
import { Animated as Clockwork, Easing, View, type ViewProps, type ViewStyle } from 'react-native'

// What moves things on phones is larger than all else that a start loads. A browser has one thread only, so here what
// is moved is simply drawn again.

export { Easing }
export const scheduleOnRN = <Args extends unknown[]>(action: (...args: Args) => void, ...args: Args) => action(...args)

type Timing = { duration: number; easing?: (time: number) => number }
/** On its way to a value. */
class Motion {
  constructor(readonly config: Timing & { toValue: number }) {}
}
export const withTiming = (toValue: number, timing: Timing) => new Motion({ ...timing, toValue })
export const withSpring = (toValue: number, { duration }: Timing) =>
  new Motion({ toValue, duration, easing: Easing.out(Easing.cubic) })

/** The values that are being read. */
let read = new Set<SharedValue<unknown>>()

export class SharedValue<Value> {
  readonly followers = new Set<() => void>()
  private motion?: Clockwork.CompositeAnimation

  constructor(private current: Value) {}

  get value() {
    read.add(this as SharedValue<unknown>)
    return this.current
  }
  set value(next: Value) {
    this.motion?.stop()
    if (next instanceof Motion) this.start(next)
    else this.show(next)
  }

  private start({ config }: Motion) {
    const clockwork = new Clockwork.Value(Number(this.current))
    clockwork.addListener(({ value }) => this.show(value as Value))
    this.motion = Clockwork.timing(clockwork, { ...config, useNativeDriver: false })
    this.motion.start()
  }

  private show(next: Value) {
    this.current = next
    this.followers.forEach(follow => follow())
  }
}
export const useSharedValue = <Value>(first: Value) => useState(() => new SharedValue(first))[0]

/** The component is drawn again whenever one of the values changes that were read for this look. */
function useFollowing<Look>(make: () => Look) {
  const [, redraw] = useReducer((count: number) => count + 1, 0)
  read = new Set()
  const look = make()
  const values = read
  useLayoutEffect(() => {
    values.forEach(({ followers }) => followers.add(redraw))
    return () => values.forEach(({ followers }) => followers.delete(redraw))
  })
  return look
}
export { useFollowing as useAnimatedProps, useFollowing as useAnimatedStyle }

export const Animated = {
  View,
  createAnimatedComponent:
    (component: ElementType) =>
    ({ animatedProps, ...rest }: { animatedProps: object }) =>
      createElement(component, { ...rest, ...animatedProps }),
}

/** Between two of the stops, and no further than the last. */
export function interpolate(value: number, stops: number[], results: number[]) {
  const after = stops.findIndex(stop => stop >= value)
  if (after <= 0) return after ? results.at(-1)! : results[0]!
  const [from = 0, to = 0] = stops.slice(after - 1)
  const [low = 0, high = 0] = results.slice(after - 1)
  return low + ((value - from) / (to - from)) * (high - low)
}

type Pull = { x: number; y: number; translationX: number; translationY: number }
type Handler = (pull: Pull) => void

/** A finger or a mouse that pulls something. */
class Pan {
  isEnabled = true
  isFar = ({ translationX, translationY }: Pull) => Math.hypot(translationX, translationY) >= 10
  begin?: Handler
  start?: Handler
  update?: Handler
  end?: Handler
  finalize?: Handler

  private with(change: Partial<Pan>) {
    return Object.assign(this, change)
  }
  enabled = (isEnabled: boolean) => this.with({ isEnabled })
  minDistance = (least: number) =>
    this.with({ isFar: ({ translationX, translationY }) => Math.hypot(translationX, translationY) >= least })
  activeOffsetY = (least: number) => this.with({ isFar: ({ translationY }) => translationY >= least })
  onBegin = (begin: Handler) => this.with({ begin })
  onStart = (start: Handler) => this.with({ start })
  onUpdate = (update: Handler) => this.with({ update })
  onEnd = (end: Handler) => this.with({ end })
  onFinalize = (finalize: Handler) => this.with({ finalize })
}
export const Gesture = { Pan: () => new Pan() }

type Pointer = PointerEvent<HTMLElement>
type DetectorProps = { gesture: Pan; children: ReactElement<ViewProps> }

export function GestureDetector({ gesture, children }: DetectorProps) {
  const first = useRef<{ x: number; y: number; box: DOMRect; isPulling: boolean }>(undefined)
  if (!gesture.isEnabled) return children

  /** Where the pointer is now. From the first pull on it belongs to the view, wherever it goes. */
  function locate({ clientX, clientY, currentTarget, pointerId }: Pointer) {
    const { x, y, box, isPulling } = first.current!
    const pull = {
      x: clientX - box.left,
      y: clientY - box.top,
      translationX: clientX - x,
      translationY: clientY - y,
    }
    if (!isPulling && gesture.isFar(pull)) {
      first.current!.isPulling = true
      currentTarget.setPointerCapture(pointerId)
      gesture.start?.(pull)
    }
    return pull
  }
  function release(event: Pointer) {
    if (!first.current) return
    const pull = locate(event)
    if (first.current.isPulling) gesture.end?.(pull)
    gesture.finalize?.(pull)
    first.current = undefined
  }
  const handlers = {
    onPointerDown(event: Pointer) {
      if (!event.isPrimary || event.button !== 0) return
      const { clientX: x, clientY: y, currentTarget } = event
      first.current = { x, y, box: currentTarget.getBoundingClientRect(), isPulling: false }
      gesture.begin?.(locate(event))
    },
    onPointerMove(event: Pointer) {
      if (!first.current) return
      const pull = locate(event)
      if (first.current.isPulling) gesture.update?.(pull)
    },
    onPointerUp: release,
    onPointerCancel: release,
  }
  return cloneElement(children, { ...(handlers as object), style: [children.props.style, unscrolled] })
}

const unscrolled = { touchAction: 'none', userSelect: 'none' } as ViewStyle
