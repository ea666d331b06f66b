import { memo, type ReactNode } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import FloatButtonDisabledAnimation from '@/assets/animations/FloatButtonDisabledAnimation.json'
import FloatButtonEnabledAnimation from '@/assets/animations/FloatButtonEnabledAnimation.json'
import { isRepeatedPress } from '@/core/lastPress'
import { useTexts } from '@/i18n/translator'
import { COLORS } from '../colors'
import { makeStyle } from '../dimensions'
import { Lottie } from '../Lottie'
import { Touchable } from '../press/Touchable'
import { useDebouncedPress } from '../press/pressHandlers'
import { tooSoonStyle, useIsTooSoonToPress, usePressUnlessTooSoon } from '../press/useIsTooSoonToPress'

type FloatButtonProps = {
  icon?: ReactNode
  onPress?: () => void
  enabled?: boolean
  /** See `DebouncedTouchableOpacityProps`. */
  commits?: boolean
  /**
   * The button skips the question on this page. It ignores a press that repeats the last one (see `isRepeatedPress`),
   * which may have opened this page. The question would be skipped unseen.
   */
  skips?: boolean
  buttonStyle?: StyleProp<ViewStyle>
  /** Milliseconds without a press after which the next one counts. */
  debounceDelay?: number
  /** What the button does, for screen readers. "Next" by default. */
  label?: string
  testID?: string
}

/** The square button at the bottom right of a form, usually for the next step. */
export const FloatButton = memo(function FloatButton({
  icon,
  onPress,
  enabled = false,
  commits = false,
  skips = false,
  buttonStyle,
  debounceDelay,
  label,
  testID = 'form-submit',
}: FloatButtonProps) {
  const style = useStyle()
  const t = useTexts()
  const press = useDebouncedPress(onPress, debounceDelay, commits)
  const isTooSoon = useIsTooSoonToPress(commits)
  return (
    <Touchable
      aria-label={label ?? t('spoken.next')}
      disabled={!enabled}
      aria-busy={isTooSoon}
      testID={testID}
      style={[style.button, !enabled && style.disabled, buttonStyle, isTooSoon && tooSoonStyle]}
      onPress={usePressUnlessTooSoon(isTooSoon, () => (skips && isRepeatedPress()) || press())}
    >
      {icon ?? (
        <Lottie
          key={String(enabled)}
          source={enabled ? FloatButtonEnabledAnimation : FloatButtonDisabledAnimation}
          style={style.animation}
        />
      )}
    </Touchable>
  )
})

const useStyle = makeStyle(({ responsiveSize }) => ({
  button: {
    position: 'absolute',
    right: responsiveSize(20),
    bottom: responsiveSize(20),
    width: responsiveSize(50),
    height: responsiveSize(50),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
  },
  disabled: { backgroundColor: COLORS.gray_400 },
  animation: { width: responsiveSize(50), height: responsiveSize(50) },
}))
