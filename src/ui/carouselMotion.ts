import { Animated, Easing, PanResponder } from 'react-native'
import { ignoreClick } from '@/platform/clicks'
import { useNativeDriver } from '@/platform/nativeDriver'

/** What a carousel does by itself and by hand, as its latest draw wants it. */
export type Motion = {
  count: number
  itemWidth: number
  loop: boolean
  autoplay: boolean
  autoplayInterval: number
  enableMomentum: boolean
  lockScrollWhileSnapping: boolean
  scrollEnabled: boolean
  swipeThreshold: number
  isSeen: () => boolean
  onScroll?: () => void
  onBeforeSnapToItem?: (index: number) => void
  onSnapToItem?: (index: number) => void
}

const SNAP_IN_MS = 300
/** How far a flick carries on, in milliseconds at its speed. */
const CARRIED = 150

/** The position is the number of the centred page, with fractions between two. A loop counts on beyond its ends. */
export function createMotion(first: number, getMotion: () => Motion) {
  const position = new Animated.Value(first)
  let current = first
  let snapsTo: number | undefined
  let isPlaying = getMotion().autoplay
  let timer: ReturnType<typeof setTimeout> | undefined

  const follow = (place: number) => {
    current = place
    getMotion().onScroll?.()
  }
  // Of a drag a phone tells late, and of a motion's last place once more after its end.
  position.addListener(({ value }) => snapsTo !== undefined && follow(value))

  const indexOf = (place: number) => {
    const { count } = getMotion()
    return count && ((Math.round(place) % count) + count) % count
  }
  const within = (place: number) => {
    const { loop, count } = getMotion()
    return loop ? place : Math.max(0, Math.min(count - 1, place))
  }

  /** A loop takes the shorter way. */
  const placeOf = (index: number) => {
    const { loop, count } = getMotion()
    if (!loop) return within(index)
    const here = Math.round(current)
    const ahead = (index - indexOf(here) + count) % count
    return here + (ahead > count / 2 ? ahead - count : ahead)
  }

  function wait() {
    clearTimeout(timer)
    if (isPlaying && getMotion().count > 1) timer = setTimeout(advance, getMotion().autoplayInterval)
  }
  function advance() {
    const next = within(Math.round(current) + 1)
    if (getMotion().isSeen() && next !== Math.round(current)) snapTo(next)
    else wait()
  }

  function snapTo(place: number, isAnimated = true) {
    clearTimeout(timer)
    snapsTo = place
    getMotion().onBeforeSnapToItem?.(indexOf(place))
    const duration = isAnimated && place !== current ? SNAP_IN_MS : 0
    const easing = Easing.out(Easing.cubic)
    Animated.timing(position, { toValue: place, duration, easing, useNativeDriver }).start(({ finished }) => {
      if (!finished) return
      snapsTo = undefined
      current = place
      getMotion().onSnapToItem?.(indexOf(place))
      wait()
    })
  }

  /** Pages that are asked for while another comes count on from that one. */
  const step = (by: number) => {
    const from = snapsTo ?? Math.round(current)
    const next = within(from + by)
    if (next !== from) snapTo(next)
  }

  let start = 0
  const drag = PanResponder.create({
    onMoveShouldSetPanResponder: (_event, { dx, dy }) => {
      const { scrollEnabled, lockScrollWhileSnapping, count } = getMotion()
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
      const place = within(start - dx / getMotion().itemWidth)
      position.setValue(place)
      follow(place)
    },
    onPanResponderRelease: (_event, { dx, vx }) => {
      ignoreClick()
      const { itemWidth, swipeThreshold, enableMomentum } = getMotion()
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
    wait,
    stop() {
      clearTimeout(timer)
      position.stopAnimation()
    },
    handle: {
      /** Of the page nearest to the middle. */
      get currentIndex() {
        return indexOf(current)
      },
      snapToItem: (index: number, isAnimated?: boolean) => snapTo(placeOf(index), isAnimated),
      snapToNext: () => step(1),
      snapToPrev: () => step(-1),
      startAutoplay() {
        isPlaying = true
        wait()
      },
      stopAutoplay() {
        isPlaying = false
        clearTimeout(timer)
      },
    },
  }
}

export type CarouselHandle = ReturnType<typeof createMotion>['handle']
