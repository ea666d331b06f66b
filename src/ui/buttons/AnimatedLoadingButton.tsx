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
import { useModalFocus } from '../popups/modalFocus'
import { Portal } from '../portal'
import { Touchable as PlainTouchable } from '../press/Touchable'
import { usePressLock } from '../press/usePressGuard'
import { tooSoon, useIsTooSoon, useOnceReadable } from '../press/useIsTooSoon'
import { Text } from '../Text'
import { useLatest } from '../useLatest'
import { createStory, type Phase } from './loadingStory'

export type AnimatedLoadingButtonHandle = {
  /** Shows that the work has begun. */
  start(): void
  /** The work was done: the tick follows, and the next screen. */
  finish(): void
  /** The work failed: the button comes back. */
  reset(): void
}

type AnimatedLoadingButtonProps = {
  onPress: () => void
  label?: string
  showIcon?: boolean
  disabled?: boolean
  /** See `DebouncedTouchableOpacityProps`. */
  commits?: boolean
  /** Finishes by itself. Otherwise the action runs at once and `runTransition` or `reset` tells how it ended. */
  autoStop?: boolean
  /** False: a press runs the action and nothing else. */
  validationPassed?: boolean
  /** Turned on, the button comes back at once. */
  reset?: boolean
  /** Ends in a circle that grows over the screen, and runs the action then. */
  runTransition?: boolean
  /** The screen is covered: in place of the action. */
  onStop?: () => void
  /** A press runs the action and nothing else; the caller tells the story through the handle. */
  manualControl?: boolean
  ref?: Ref<AnimatedLoadingButtonHandle>
}

const CIRCLE = 48
const Touchable = Animated.createAnimatedComponent(PlainTouchable)

/** The button of the decisive steps. It tells what becomes of them, and lets no touch through meanwhile. */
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
  const [phase, setPhase] = useState<Phase>('idle')
  const [story] = useState(() => createStory(setPhase))
  const [position, setPosition] = useState({ x: 0, y: 0 })
  const button = useRef<View>(null)
  const transition = useRef<FullScreenTransitionHandle>(null)
  const isIdle = phase === 'idle'
  /** An alert that tells why the work failed can be answered at once. */
  const isInFront = useIsFocused()

  /** However the story ends, one press submits once. */
  const hasActed = useRef(false)
  const act = useLatest(() => {
    if (hasActed.current) return
    hasActed.current = true
    onPress()
  })

  const actWhenShrunk = useLatest(() => {
    if (!runTransition || !autoStop) act()
  })
  const press = usePressLock(
    () => {
      if (!isIdle) return
      hasActed.current = false
      if (manualControl || !validationPassed) return act()
      story.start(actWhenShrunk)
      if (autoStop) story.later(story.finish)
    },
    undefined,
    commits,
  )
  const isTooSoon = useIsTooSoon(commits)

  function onTicked() {
    if (!runTransition) {
      act()
      return story.growBack()
    }
    // Whatever has opened over the screen meanwhile is not flooded.
    if (!isInFront) return onCovered()
    button.current?.measureInWindow((x, y) => {
      setPosition({ x, y })
      transition.current?.start()
    })
  }

  function onCovered() {
    if (onStop) onStop()
    // Whoever has opened something else meanwhile stays there, and can press again.
    else if (isInFront) act()
    // Nobody sees it: should the screen stay, its button is whole again.
    story.shape.setValue(0)
    setPhase('idle')
  }

  // On a phone the tick never comes to its end while another page covers it.
  const isUnseen = phase === 'ticking' && !isInFront && !!onStop
  const endUnseen = useLatest(onCovered)
  useEffect(() => {
    if (isUnseen) endUnseen()
  }, [isUnseen, endUnseen])

  useImperativeHandle(
    ref,
    () => ({
      start: () => story.start(),
      finish: () => story.later(story.finish),
      reset: () => story.later(story.undo),
    }),
    [story],
  )

  // Before the views that are hidden let go of their values, which stops these.
  useLayoutEffect(() => {
    story.show()
    return story.hide
  }, [story])
  const isSettled = phase === 'working' && runTransition && !autoStop && !manualControl
  useEffect(() => {
    if (isSettled) void story.finish()
  }, [story, isSettled])
  useEffect(() => {
    if (reset) story.growBack()
  }, [story, reset])

  const between = (full: number, circle: number) =>
    story.shape.interpolate({ inputRange: [0, 1], outputRange: [full, circle] })
  const shape = {
    width: between(isTablet ? formWidth : formWidth - 40, CIRCLE),
    height: between(responsiveSize(48), CIRCLE),
    borderRadius: between(12, CIRCLE / 2),
  }
  return (
    <View style={style.layer}>
      {!isIdle && <Animated.View style={[style.dot, story.dot]} />}
      <Touchable
        ref={button}
        aria-label={label}
        aria-busy={!isIdle || isTooSoon}
        disabled={disabled}
        activeOpacity={isIdle ? 0.6 : 1}
        testID="animatedLoadingButton"
        style={[style.button, shape, disabled && style.disabled, isTooSoon && tooSoon]}
        onPress={useOnceReadable(isTooSoon, press)}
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

/** Takes every touch, and in the browser every key. */
function Shield() {
  const t = useTexts()
  const layer = useModalFocus({ isOpen: true, level: 'overlay' })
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
