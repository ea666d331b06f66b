import type { AnimationItem, LottiePlayer } from 'lottie-web'
import { useEffect, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react'
import { View, type Animated } from 'react-native'
import type { LottieProps } from './Lottie'
import { useReducedMotion } from './useReducedMotion'

const whenIdle = () =>
  new Promise<unknown>(resolve =>
    'requestIdleCallback' in globalThis ? requestIdleCallback(resolve, { timeout: 300 }) : setTimeout(resolve),
  )

let loading: Promise<LottiePlayer> | undefined

/**
 * Loads lottie-web with the first animation, once the browser is idle: the player is large, and static content comes
 * first.
 */
function loadPlayer() {
  loading ??= whenIdle()
    // Not through `loadModule`: the player needs no shared code, and the app's start needs the player.
    // eslint-disable-next-line no-restricted-syntax
    .then(() => import('lottie-web/build/player/lottie_light'))
    .then(module => module.default)
  loading.catch(() => (loading = undefined))
  return loading
}

/** Runs the clock of one animation. It doesn't wait for the player, so `onEnd` is called even if that never loads. */
class Playhead {
  /** Milliseconds of one cycle. */
  length = 1000
  loops = true
  isSeen = false
  show?: (progress: number) => void
  onEnd?: () => void
  progress = 0
  private isPlaying = false
  private frame = 0

  play() {
    if (this.progress >= 1) this.progress = 0
    this.isPlaying = true
    this.run()
  }

  stopAt(progress: number) {
    this.isPlaying = false
    cancelAnimationFrame(this.frame)
    this.frame = 0
    this.move(progress)
  }

  /**
   * Starts the clock. A looping animation pauses while it is out of sight. Others go on, because a caller may wait
   * for the end.
   */
  run() {
    if (this.frame || !this.isPlaying) return
    let last = performance.now()
    const step = (now: number) => {
      this.frame = 0
      if (this.loops && !this.isSeen) return
      const next = this.progress + Math.max(0, now - last) / this.length
      last = now
      if (next >= 1 && !this.loops) {
        this.stopAt(1)
        this.onEnd?.()
        return
      }
      this.move(next % 1)
      this.frame = requestAnimationFrame(step)
    }
    this.frame = requestAnimationFrame(step)
  }

  private move(progress: number) {
    this.progress = progress
    this.show?.(progress)
  }
}

function showFrame(animation: AnimationItem, progress: number) {
  // At `totalFrames` nothing is drawn. The last frame lies just before it.
  animation.goToAndStop(Math.min(progress * animation.totalFrames, animation.totalFrames - 0.01), true)
}

type Readable = Animated.Value & { __getValue(): number }

export function Lottie({
  ref,
  source,
  progress,
  autoPlay = progress === undefined,
  loop = true,
  speed = 1,
  duration = ((source.op - source.ip) / source.fr / speed) * 1000,
  resizeMode = 'contain',
  onAnimationFinish,
  style,
  containerStyle,
  testID,
}: LottieProps) {
  const box = useRef<View>(null)
  const [playhead] = useState(() => new Playhead())
  const isStill = useReducedMotion() && autoPlay && !onAnimationFinish

  useLayoutEffect(() => {
    playhead.length = duration
    playhead.loops = loop
    playhead.onEnd = onAnimationFinish
    playhead.run()
  })

  useEffect(() => {
    const container = box.current as unknown as HTMLElement
    const preserveAspectRatio = `xMidYMid ${resizeMode === 'cover' ? 'slice' : 'meet'}`
    let animation: AnimationItem | undefined
    let isGone = false
    loadPlayer().then(
      player => {
        if (isGone) return
        animation = player.loadAnimation({
          container,
          renderer: 'svg',
          loop: false,
          autoplay: false,
          animationData: source,
          rendererSettings: { preserveAspectRatio },
        })
        playhead.show = at => animation && showFrame(animation, at)
        playhead.show(playhead.progress)
      },
      () => undefined,
    )
    return () => {
      isGone = true
      playhead.show = undefined
      animation?.destroy()
    }
  }, [playhead, source, resizeMode])

  useEffect(() => {
    const observer = new IntersectionObserver(entries => {
      playhead.isSeen = entries.at(-1)?.isIntersecting ?? false
      playhead.run()
    })
    observer.observe(box.current as unknown as HTMLElement)
    return () => observer.disconnect()
  }, [playhead])

  useEffect(() => {
    if (autoPlay && !isStill) playhead.play()
    else if (isStill) playhead.stopAt(loop ? 0 : 1)
    return () => playhead.stopAt(playhead.progress)
    // `loop` is missing on purpose: when it turns false, the current cycle still plays to its end.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [playhead, autoPlay, isStill])

  useEffect(() => {
    if (autoPlay || progress === undefined) return
    if (typeof progress === 'number') return playhead.stopAt(progress)
    playhead.stopAt((progress as Readable).__getValue())
    const listener = progress.addListener(({ value }: { value: number }) => playhead.stopAt(value))
    return () => progress.removeListener(listener)
  }, [playhead, autoPlay, progress])

  useImperativeHandle(ref, () => ({ play: () => playhead.play(), reset: () => playhead.stopAt(0) }), [playhead])

  const picture = <View ref={box} style={style} testID={testID} aria-hidden />
  return containerStyle ? <View style={containerStyle}>{picture}</View> : picture
}
