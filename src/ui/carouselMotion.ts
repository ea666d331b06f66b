import { Animated, Easing, PanResponder } from 'react-native'
import { ignoreClickAfterDrag } from '@/platform/mouseAndKeyboard'
import { useNativeDriver } from '@/platform/nativeDriver'

/** The carousel's settings. All except `autoplay` are read anew for each movement. */
export type CarouselSettings = {
  count: number
  /** In points. */
  itemWidth: number
  loop: boolean
  /** Whether it plays at the start. `startAutoplay` and `stopAutoplay` change that later. */
  autoplay: boolean
  /** In milliseconds. */
  autoplayInterval: number
  /** A fast swipe carries on after the finger is lifted, and can turn more than one page. */
  enableMomentum: boolean
  /** Ignores drags until the carousel rests. */
  lockScrollWhileSnapping: boolean
  scrollEnabled: boolean
  /** A drag of more points than this turns the page, even if it covers less than half of the page. */
  swipeThreshold: number
  /** Called before each automatic turn. If it returns false, the carousel stays at its page and tries again later. */
  canAutoplay: () => boolean
  onScroll?: () => void
  /** Called with the index of the page to which the carousel is about to move. */
  onBeforeSnapToItem?: (index: number) => void
  /** Called with the index of the page at which the carousel has come to rest. */
  onSnapToItem?: (index: number) => void
}

const SNAP_IN_MS = 300
/** With `enableMomentum`, a swipe carries on as far as it would move at its last speed in this many milliseconds. */
const CARRIED = 150

/**
 * Creates the movement of a carousel, which follows drags, snaps to a page and can play automatically. Returns:
 *
 * - `position`: an animated value. It is the index of the page in the centre, or a fraction between two pages. In a
 *   loop the numbers go on: after the last of three pages, the first one is at 3.
 * - `handlers`: spread them on the view that takes the touches.
 * - `scheduleAutoplay`: call it when the carousel appears.
 * - `stop`: call it when the carousel closes.
 * - `handle`: lets other code turn the pages, and switch autoplay on and off.
 */
export function createCarouselMotion(firstItem: number, getSettings: () => CarouselSettings) {
  const position = new Animated.Value(firstItem)
  let current = firstItem
  let snapsTo: number | undefined
  let isPlaying = getSettings().autoplay
  let timer: ReturnType<typeof setTimeout> | undefined

  const follow = (place: number) => {
    current = place
    getSettings().onScroll?.()
  }
  // Only while snapping. Phones report the values of a drag late, and the last value of an animation again after its
  // end.
  position.addListener(({ value }) => snapsTo !== undefined && follow(value))

  const indexOf = (place: number) => {
    const { count } = getSettings()
    return count && ((Math.round(place) % count) + count) % count
  }
  const within = (place: number) => {
    const { loop, count } = getSettings()
    return loop ? place : Math.max(0, Math.min(count - 1, place))
  }

  /** Returns the position at which a page is shown. In a loop it is the one nearest to the current position. */
  const placeOf = (index: number) => {
    const { loop, count } = getSettings()
    if (!loop) return within(index)
    const here = Math.round(current)
    const ahead = (index - indexOf(here) + count) % count
    return here + (ahead > count / 2 ? ahead - count : ahead)
  }

  function scheduleAutoplay() {
    clearTimeout(timer)
    if (isPlaying && getSettings().count > 1) timer = setTimeout(advance, getSettings().autoplayInterval)
  }
  function advance() {
    const next = within(Math.round(current) + 1)
    if (getSettings().canAutoplay() && next !== Math.round(current)) snapTo(next)
    else scheduleAutoplay()
  }

  function snapTo(place: number, isAnimated = true) {
    clearTimeout(timer)
    snapsTo = place
    getSettings().onBeforeSnapToItem?.(indexOf(place))
    const duration = isAnimated && place !== current ? SNAP_IN_MS : 0
    const easing = Easing.out(Easing.cubic)
    Animated.timing(position, { toValue: place, duration, easing, useNativeDriver }).start(({ finished }) => {
      if (!finished) return
      snapsTo = undefined
      current = place
      getSettings().onSnapToItem?.(indexOf(place))
      scheduleAutoplay()
    })
  }

  /** Moves by some pages. Counts from the page that is still sliding in, so that two quick calls move by two pages. */
  const step = (by: number) => {
    const from = snapsTo ?? Math.round(current)
    const next = within(from + by)
    if (next !== from) snapTo(next)
  }

  let start = 0
  const drag = PanResponder.create({
    onMoveShouldSetPanResponder: (_event, { dx, dy }) => {
      const { scrollEnabled, lockScrollWhileSnapping, count } = getSettings()
      const isLocked = snapsTo !== undefined && lockScrollWhileSnapping
      return scrollEnabled && !isLocked && count > 1 && Math.abs(dx) > 8 && Math.abs(dx) > Math.abs(dy)
    },
    onPanResponderTerminationRequest: () => false,
    onPanResponderGrant: () => {
      clearTimeout(timer)
      position.stopAnimation()
      snapsTo = undefined
      start = current
    },
    onPanResponderMove: (_event, { dx }) => {
      const place = within(start - dx / getSettings().itemWidth)
      position.setValue(place)
      follow(place)
    },
    onPanResponderRelease: (_event, { dx, vx }) => {
      ignoreClickAfterDrag()
      const { itemWidth, swipeThreshold, enableMomentum } = getSettings()
      const from = Math.round(start)
      const reached = Math.round(start - (dx + (enableMomentum ? vx * CARRIED : 0)) / itemWidth)
      const isSwipe = reached === from && Math.abs(dx) > swipeThreshold
      snapTo(within(isSwipe ? from - Math.sign(dx) : reached))
    },
    onPanResponderTerminate: () => snapTo(within(Math.round(current))),
  })

  return {
    position,
    handlers: drag.panHandlers,
    /** Starts or restarts the time until the next automatic turn. Call it once at the beginning, too. */
    scheduleAutoplay,
    stop() {
      clearTimeout(timer)
      position.stopAnimation()
    },
    handle: {
      /** Index of the page nearest to the centre. */
      get currentIndex() {
        return indexOf(current)
      },
      snapToItem: (index: number, isAnimated?: boolean) => snapTo(placeOf(index), isAnimated),
      snapToNext: () => step(1),
      snapToPrev: () => step(-1),
      startAutoplay() {
        isPlaying = true
        scheduleAutoplay()
      },
      stopAutoplay() {
        isPlaying = false
        clearTimeout(timer)
      },
    },
  }
}

export type CarouselHandle = ReturnType<typeof createCarouselMotion>['handle']
