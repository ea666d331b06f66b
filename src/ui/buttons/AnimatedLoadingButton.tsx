import { useIsFocused } from '@react-navigation/native'
import { useEffect, useImperativeHandle, useLayoutEffect, useRef, useState, type Ref } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import TickAnimation from '@/assets/animations/TickAnimation.json'
import { SendIcon } from '@/assets/icons/SendIcon'
import { useTexts } from '@/i18n/translator'
import { COLORS } from '../colors'
import { makeStyle, useDimensions } from '../dimensions'
import { FullScreenTransition, type FullScreenTransitionHandle } from '../feedback/FullScreenTransition'
import { Lottie } from '../Lottie'
import { useFocusTrap } from '../popups/focusTrap'
import { Portal } from '../portal'
import { Touchable as PlainTouchable } from '../press/Touchable'
import { useThrottledPress } from '../press/pressHandlers'
import { tooSoonStyle, useIsTooSoonToPress, usePressUnlessTooSoon } from '../press/useIsTooSoonToPress'
import { Text } from '../Text'
import { useLatestCallback } from '../useLatestCallback'
import { createLoadingAnimation, type LoadingPhase } from './loadingAnimation'

export type AnimatedLoadingButtonHandle = {
  /** Shows that the work has begun. */
  start(): void
  /** Shows that the work is done: draws a tick. With `runTransition`, a circle then covers the screen. */
  finish(): void
  /** Restores the button, because the work has failed. */
  reset(): void
}

type AnimatedLoadingButtonProps = {
  onPress: () => void
  label?: string
  showIcon?: boolean
  disabled?: boolean
  /** See `DebouncedTouchableOpacityProps`. */
  commits?: boolean
  /**
   * True: the animation ends by itself. False: the caller ends it. It sets `runTransition` when the work is done, or
   * `reset` when it has failed.
   */
  autoStop?: boolean
  /** If false, a press only calls `onPress`, without any animation. */
  validationPassed?: boolean
  /** When it turns true, the button grows back to its normal look. */
  reset?: boolean
  /**
   * The animation ends with a circle that grows over the screen. With `autoStop`, `onPress` is called only then, and
   * not already when the button has shrunk to a circle.
   */
  runTransition?: boolean
  /**
   * Called when the circle covers the screen, or when another page covers the button before. With `autoStop` and
   * `runTransition`, it replaces `onPress`.
   */
  onStop?: () => void
  /** A press only calls `onPress`. The caller controls the animation through the ref. */
  manualControl?: boolean
  ref?: Ref<AnimatedLoadingButtonHandle>
}

const CIRCLE = 48
const Touchable = Animated.createAnimatedComponent(PlainTouchable)

/**
 * The submit button of important steps. It shows progress and success as an animation, and blocks all touches
 * meanwhile.
 */
export function AnimatedLoadingButton({
  onPress,
  label,
  showIcon = true,
  disabled = false,
  commits = false,
  autoStop = true,
  validationPassed = true,
  reset = false,
  runTransition = true,
  onStop,
  manualControl = false,
  ref,
}: AnimatedLoadingButtonProps) {
  const style = useStyle()
  const { isTablet, formWidth, responsiveSize, moderateScale } = useDimensions()
  const [phase, setPhase] = useState<LoadingPhase>('idle')
  const [animation] = useState(() => createLoadingAnimation(setPhase))
  const [position, setPosition] = useState({ x: 0, y: 0 })
  const button = useRef<View>(null)
  const transition = useRef<FullScreenTransitionHandle>(null)
  const isIdle = phase === 'idle'
  /**
   * False while an alert or another page lies over the screen. The shield is removed then, so that an alert can be
   * answered at once.
   */
  const isInFront = useIsFocused()

  /** One press calls `onPress` only once, however the animation ends. */
  const hasActed = useRef(false)
  const act = useLatestCallback(() => {
    if (hasActed.current) return
    hasActed.current = true
    onPress()
  })

  const actWhenShrunk = useLatestCallback(() => {
    if (!runTransition || !autoStop) act()
  })
  const press = useThrottledPress(
    () => {
      if (!isIdle) return
      hasActed.current = false
      if (manualControl || !validationPassed) return act()
      animation.start(actWhenShrunk)
      if (autoStop) animation.later(animation.finish)
    },
    undefined,
    commits,
  )
  const isTooSoon = useIsTooSoonToPress(commits)

  function onTicked() {
    if (!runTransition) {
      act()
      return animation.growBack()
    }
    // The circle must not cover a page that has opened over this one meanwhile.
    if (!isInFront) return onCovered()
    button.current?.measureInWindow((x, y) => {
      setPosition({ x, y })
      transition.current?.start()
    })
  }

  function onCovered() {
    if (onStop) onStop()
    // A user who has opened another page meanwhile stays there, and can press again later.
    else if (isInFront) act()
    // Restores the button out of sight, in case its screen stays open.
    animation.shape.setValue(0)
    setPhase('idle')
  }

  // On phones the tick animation never ends while another page covers it.
  const isUnseen = phase === 'ticking' && !isInFront && !!onStop
  const endUnseen = useLatestCallback(onCovered)
  useEffect(() => {
    if (isUnseen) endUnseen()
  }, [isUnseen, endUnseen])

  useImperativeHandle(
    ref,
    () => ({
      start: () => animation.start(),
      finish: () => animation.later(animation.finish),
      reset: () => animation.later(animation.undo),
    }),
    [animation],
  )

  // A layout effect, because `hide` must run first: hidden views detach their animated values, and that stops the
  // animations.
  useLayoutEffect(() => {
    animation.show()
    return animation.hide
  }, [animation])
  const isSettled = phase === 'working' && runTransition && !autoStop && !manualControl
  useEffect(() => {
    if (isSettled) void animation.finish()
  }, [animation, isSettled])
  useEffect(() => {
    if (reset) animation.growBack()
  }, [animation, reset])

  const between = (full: number, circle: number) =>
    animation.shape.interpolate({ inputRange: [0, 1], outputRange: [full, circle] })
  const shape = {
    width: between(isTablet ? formWidth : formWidth - 40, CIRCLE),
    height: between(responsiveSize(48), CIRCLE),
    borderRadius: between(12, CIRCLE / 2),
  }
  return (
    <View style={style.layer}>
      {!isIdle && <Animated.View style={[style.dot, animation.dot]} />}
      <Touchable
        ref={button}
        aria-label={label}
        aria-busy={!isIdle || isTooSoon}
        disabled={disabled}
        activeOpacity={isIdle ? 0.6 : 1}
        testID="animatedLoadingButton"
        style={[style.button, shape, disabled && style.disabled, isTooSoon && tooSoonStyle]}
        onPress={usePressUnlessTooSoon(isTooSoon, press)}
      >
        {isIdle && (
          <>
            {showIcon && (
              <View style={style.icon}>
                <SendIcon width={moderateScale(22)} color={COLORS.white} />
              </View>
            )}
            <Text variant="extra-bold" color={COLORS.white} align="center" uppercase style={style.label}>
              {label}
            </Text>
          </>
        )}
        {phase === 'ticking' && (
          <Lottie
            source={TickAnimation}
            autoPlay
            loop={false}
            duration={800}
            style={style.tick}
            testID="tickIcon"
            onAnimationFinish={onTicked}
          />
        )}
      </Touchable>
      <FullScreenTransition ref={transition} position={position} onFinish={onCovered} />
      {!isIdle && isInFront && (
        <Portal>
          <Shield />
        </Portal>
      )}
    </View>
  )
}

/** Blocks every touch, and in browsers every key. */
function Shield() {
  const t = useTexts()
  const layer = useFocusTrap({ isOpen: true, level: 'overlay' })
  return (
    <View
      ref={layer}
      accessible
      role="progressbar"
      aria-label={t('swa:loading')}
      aria-modal
      style={StyleSheet.absoluteFill}
    />
  )
}

const useStyle = makeStyle(({ responsiveSize }) => ({
  layer: { height: responsiveSize(48), alignItems: 'center', justifyContent: 'center' },
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: COLORS.primary,
  },
  disabled: { backgroundColor: 'rgba(96,96,96,0.5)' },
  label: { flexShrink: 1 },
  icon: {
    width: responsiveSize(20),
    height: responsiveSize(20),
    alignItems: 'center',
    justifyContent: 'center',
    marginRight: 8,
  },
  tick: { width: responsiveSize(36), height: responsiveSize(36) },
  dot: {
    position: 'absolute',
    width: responsiveSize(12),
    height: responsiveSize(12),
    borderRadius: responsiveSize(6),
    backgroundColor: COLORS.primary,
  },
}))
