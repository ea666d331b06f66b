import { Animated, Easing } from 'react-native'
import { startInteraction } from '@/platform/interactions'
import { useNativeDriver } from '@/platform/nativeDriver'

/**
 * The button shrinks to a circle (`shrinking`), and a dot circles around it during the work (`working`). When the
 * work is done, the dot returns (`finishing`) and a tick is drawn (`ticking`).
 */
export type LoadingPhase = 'idle' | 'shrinking' | 'working' | 'finishing' | 'ticking'

/** Radius of the dot's orbit. */
const RADIUS = 48
/** How long `later` waits, so that the user sees the animation however fast the work is done. */
const WORK_IN_MS = 1500

type Timing = Omit<Animated.TimingAnimationConfig, 'toValue' | 'useNativeDriver'> & { useNativeDriver?: boolean }

/**
 * Creates the animation of an `AnimatedLoadingButton`. Returns its animated values, and functions that control it. Call
 * `show` when the button becomes visible, and `hide` when its screen is hidden or closed. `onPhase` is called with each
 * new phase.
 */
export function createLoadingAnimation(onPhase: (phase: LoadingPhase) => void) {
  /** 0 is the full button, 1 the circle. It changes the layout, which the native driver can't animate. */
  const shape = new Animated.Value(0)
  /** How many points the orbit's centre lies below the button's. At `RADIUS` the dot is hidden behind the button. */
  const depth = new Animated.Value(RADIUS)
  const orbit = new Animated.Value(0)
  let ready = Promise.resolve()
  let timer: ReturnType<typeof setTimeout> | undefined
  /** Set while the button is hidden. Each function completes one of the animations that were stopped by `hide`. */
  let unseen: (() => void)[] | undefined

  /**
   * Animates a value, and resolves at the end. If another animation replaces this one, it never resolves, and the
   * next steps don't run.
   */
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
    onPhase('shrinking')
    depth.setValue(RADIUS)
    orbit.setValue(0)
    await reshape(1)
    onPhase('working')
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
    onPhase('idle')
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
    /** Shrinks the button, calls `whenShrunk`, and lets the dot circle. */
    start(whenShrunk?: () => void) {
      ready = shrink(whenShrunk)
    },
    /** Brings the dot back and shows the tick, once the button has shrunk. */
    async finish() {
      await ready
      onPhase('finishing')
      await bringDotHome()
      onPhase('ticking')
    },
    /** Brings the dot back and restores the button, once the button has shrunk. */
    async undo() {
      await ready
      await bringDotHome()
      await grow()
    },
    /** Lets the button grow back, in any phase. Cancels `later`. */
    growBack() {
      clearTimeout(timer)
      void bringDotHome()
      void grow()
    },
    /** Calls `action` after `WORK_IN_MS`. Another call before that replaces it. */
    later(action: () => void) {
      clearTimeout(timer)
      timer = setTimeout(action, WORK_IN_MS)
    },
    /**
     * Call it whenever the button becomes visible. Animations that `hide` has stopped jump to their end, and the next
     * steps follow.
     */
    show() {
      const ends = unseen ?? []
      unseen = undefined
      for (const end of ends) end()
    },
    /** Call it when the button's screen is hidden or closed. */
    hide() {
      unseen = []
      clearTimeout(timer)
      for (const value of [shape, depth, orbit]) value.stopAnimation()
    },
  }
}
