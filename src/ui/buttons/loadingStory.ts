import { Animated, Easing } from 'react-native'
import { startInteraction } from '@/platform/interactions'
import { useNativeDriver } from '@/platform/nativeDriver'

/**
 * The button shrinks into a circle (shrinking), a dot circles around it while the work runs (working) and comes home
 * (finishing), and a tick is drawn (ticking).
 */
export type Phase = 'idle' | 'shrinking' | 'working' | 'finishing' | 'ticking'

/** Of the dot's circle. */
const RADIUS = 48
/** So long the dot is seen at work, however fast the work is done. */
const WORK_IN_MS = 1500

type Timing = Omit<Animated.TimingAnimationConfig, 'toValue' | 'useNativeDriver'> & { useNativeDriver?: boolean }

export function createStory(tell: (phase: Phase) => void) {
  /** From the full button, 0, to the circle, 1. It changes the layout, which only the script can animate. */
  const shape = new Animated.Value(0)
  /** How far the middle of the dot's circle lies under the button's. With the whole radius the button hides the dot. */
  const depth = new Animated.Value(RADIUS)
  const orbit = new Animated.Value(0)
  let ready = Promise.resolve()
  let timer: ReturnType<typeof setTimeout> | undefined
  /** While nobody sees the button: the ends of the moves that were stopped for that. */
  let unseen: (() => void)[] | undefined

  /** Never answers for a move that another has taken the place of, so that what should follow it doesn't. */
  const move = (value: Animated.Value, toValue: number, timing: Timing) =>
    new Promise<void>(resolve => {
      const end = startInteraction()
      Animated.timing(value, { toValue, useNativeDriver, ...timing }).start(({ finished }) => {
        end()
        if (finished) return resolve()
        unseen?.push(() => {
          value.setValue(toValue)
          resolve()
        })
      })
    })

  const reshape = (toValue: number) => move(shape, toValue, { duration: 500, useNativeDriver: false })

  async function shrink(whenShrunk?: () => void) {
    tell('shrinking')
    depth.setValue(RADIUS)
    orbit.setValue(0)
    await reshape(1)
    tell('working')
    whenShrunk?.()
    await move(depth, 0, { duration: 200 })
    const round = { toValue: 1, duration: 500, easing: Easing.linear, useNativeDriver }
    Animated.loop(Animated.timing(orbit, round)).start()
  }

  async function bringDotHome() {
    await move(orbit, 1, { duration: 400, easing: Easing.linear })
    await move(depth, RADIUS, { duration: 300, easing: Easing.linear })
  }

  async function grow() {
    await reshape(0)
    tell('idle')
  }

  return {
    shape,
    dot: {
      transform: [
        { translateY: depth },
        { rotate: orbit.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '360deg'] }) },
        { translateY: -RADIUS },
      ],
    },
    start(whenShrunk?: () => void) {
      ready = shrink(whenShrunk)
    },
    async finish() {
      await ready
      tell('finishing')
      await bringDotHome()
      tell('ticking')
    },
    async undo() {
      await ready
      await bringDotHome()
      await grow()
    },
    /** At once, wherever the story stands. */
    growBack() {
      clearTimeout(timer)
      void bringDotHome()
      void grow()
    },
    later(action: () => void) {
      clearTimeout(timer)
      timer = setTimeout(action, WORK_IN_MS)
    },
    /** The button can be seen, perhaps again: then the story goes on. */
    show() {
      const ends = unseen ?? []
      unseen = undefined
      for (const end of ends) end()
    },
    /** Its screen is hidden for a while, or has gone. */
    hide() {
      unseen = []
      clearTimeout(timer)
      for (const value of [shape, depth, orbit]) value.stopAnimation()
    },
  }
}
