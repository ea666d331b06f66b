import type { RefObject } from 'react'
import type { FlatList, NativeScrollEvent, NativeSyntheticEvent } from 'react-native'

export const ROW_HEIGHT = 50

/** A wheel as it was last drawn. */
export type Wheel = {
  selectedIndex: number
  /** Turns at once, for people who get dizzy. */
  isStill: boolean
  onChange: (index: number) => void
  setIsScrolling?: (isScrolling: boolean) => void
}

/** So long after it last moved, a wheel has come to rest. */
const REST_MS = 100
/** Android doesn't tell when it takes a wheel out of somebody's hand for a gesture of its own. Nobody holds one still so long. */
const FORGOTTEN_MS = 2000

/** Keeps a wheel and its value together, whoever turns it. */
export function createTurning(list: RefObject<FlatList | null>, getWheel: () => Wheel) {
  /** The row that it stands on, or is on its way to by itself. */
  let aim = getWheel().selectedIndex
  let isOnItsWay = false
  let isHeld = false
  let isUnderFinger = false
  let offset = aim * ROW_HEIGHT
  let movedAt = 0
  let timer: ReturnType<typeof setTimeout> | undefined

  const scroll = (animated: boolean) => list.current?.scrollToOffset({ offset: aim * ROW_HEIGHT, animated })

  function wait() {
    clearTimeout(timer)
    timer = setTimeout(rest, REST_MS)
  }

  function rest() {
    const index = Math.round(offset / ROW_HEIGHT)
    const isBetweenRows = Math.abs(offset - index * ROW_HEIGHT) > ROW_HEIGHT / 10
    if (isOnItsWay && (isBetweenRows || index !== aim)) {
      // A busy phone let it stop short, or has yet to tell how far it came. Nobody chose the row that it passes.
      scroll(false)
      return wait()
    }
    if (isBetweenRows) {
      const isForgotten = isHeld && performance.now() - movedAt > FORGOTTEN_MS
      if (isForgotten) aim = index
      if (!isHeld || isForgotten) scroll(false)
      return wait()
    }
    timer = undefined
    isOnItsWay = false
    // A slow hand rests on a row and turns on.
    isHeld = isUnderFinger
    aim = index
    const { selectedIndex, onChange, setIsScrolling } = getWheel()
    if (index !== selectedIndex) onChange(index)
    setIsScrolling?.(false)
  }

  /** Somebody takes hold of it. */
  function take() {
    isOnItsWay = false
    isHeld = true
  }

  return {
    onScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
      offset = nativeEvent.contentOffset.y
      movedAt = performance.now()
      if (!timer) {
        if (Math.abs(offset - aim * ROW_HEIGHT) < 1) return
        getWheel().setIsScrolling?.(true)
      }
      wait()
    },
    turnTo(index: number) {
      if (index === aim) return
      aim = index
      isOnItsWay = true
      isHeld = false
      scroll(!getWheel().isStill)
    },
    take,
    /** A phone tells when a finger begins to turn it, and when it lets go. */
    drag() {
      isUnderFinger = true
      take()
    },
    letGo() {
      isUnderFinger = false
      if (!timer) isHeld = false
    },
    stop: () => clearTimeout(timer),
  }
}
