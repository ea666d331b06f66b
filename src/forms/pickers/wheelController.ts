import type { RefObject } from 'react'
import type { FlatList, NativeScrollEvent, NativeSyntheticEvent } from 'react-native'

/** In points. */
export const WHEEL_ROW_HEIGHT = 50

/** The latest props of a wheel. */
export type WheelState = {
  selectedIndex: number
  /** Moves the wheel without an animation, for users who prefer reduced motion. */
  isStill: boolean
  onChange: (index: number) => void
  setIsScrolling?: (isScrolling: boolean) => void
}

/** A wheel that hasn't moved for this time has stopped. */
const REST_MS = 100
/**
 * A wheel that hasn't moved for this time isn't held any longer. Android doesn't report when it takes a touch away for
 * a gesture of its own.
 */
const RELEASED_MS = 2000

/**
 * Creates the handlers for the scroll events of a wheel: a list that selects the row on which it stops. The handlers
 * call `onChange` when the user has turned the wheel to another row. Call `turnTo` when other code has selected another
 * row, and `stop` when the wheel is unmounted. `getWheel` must return the wheel's latest props.
 */
export function createWheelController(list: RefObject<FlatList | null>, getWheel: () => WheelState) {
  /** The index of the row on which the wheel stands, or to which it turns by itself. */
  let target = getWheel().selectedIndex
  let isTurningByItself = false
  /** The user turns the wheel or holds it. */
  let isHeld = false
  let isUnderFinger = false
  let offset = target * WHEEL_ROW_HEIGHT
  let movedAt = 0
  let timer: ReturnType<typeof setTimeout> | undefined

  const scroll = (animated: boolean) => list.current?.scrollToOffset({ offset: target * WHEEL_ROW_HEIGHT, animated })

  function waitForStop() {
    clearTimeout(timer)
    timer = setTimeout(onStop, REST_MS)
  }

  function onStop() {
    const index = Math.round(offset / WHEEL_ROW_HEIGHT)
    const isBetweenRows = Math.abs(offset - index * WHEEL_ROW_HEIGHT) > WHEEL_ROW_HEIGHT / 10
    if (isTurningByItself && (isBetweenRows || index !== target)) {
      // A busy phone has stopped the wheel too early, or reports its position late. The user didn't choose the row that
      // it passes.
      scroll(false)
      return waitForStop()
    }
    if (isBetweenRows) {
      const isReleased = isHeld && performance.now() - movedAt > RELEASED_MS
      if (isReleased) target = index
      if (!isHeld || isReleased) scroll(false)
      return waitForStop()
    }
    timer = undefined
    isTurningByItself = false
    // A finger may rest on a row and then turn on.
    isHeld = isUnderFinger
    target = index
    const { selectedIndex, onChange, setIsScrolling } = getWheel()
    if (index !== selectedIndex) onChange(index)
    setIsScrolling?.(false)
  }

  /** Call it when the user begins to turn the wheel. */
  function take() {
    isTurningByItself = false
    isHeld = true
  }

  return {
    onScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
      offset = nativeEvent.contentOffset.y
      movedAt = performance.now()
      if (!timer) {
        if (Math.abs(offset - target * WHEEL_ROW_HEIGHT) < 1) return
        getWheel().setIsScrolling?.(true)
      }
      waitForStop()
    },
    /** Turns the wheel to a row, unless it is already there or on its way. */
    turnTo(index: number) {
      if (index === target) return
      target = index
      isTurningByItself = true
      isHeld = false
      scroll(!getWheel().isStill)
    },
    take,
    /** Called when a finger begins to drag the wheel. */
    drag() {
      isUnderFinger = true
      take()
    },
    /** Called when the finger releases the wheel. */
    letGo() {
      isUnderFinger = false
      if (!timer) isHeld = false
    },
    /** Stops the timer when the wheel is unmounted. */
    stop: () => clearTimeout(timer),
  }
}
