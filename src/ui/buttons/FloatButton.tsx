import { memo, type ReactNode } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import FloatButtonDisabledAnimation from '@/assets/animations/FloatButtonDisabledAnimation.json'
import FloatButtonEnabledAnimation from '@/assets/animations/FloatButtonEnabledAnimation.json'
import { isSecondPress } from '@/core/lastPress'
import { useTexts } from '@/i18n/translator'
import { COLORS } from '../colors'
import { makeStyle } from '../dimensions'
import { Lottie } from '../Lottie'
import { Touchable } from '../press/Touchable'
import { useDebouncedPress } from '../press/usePressGuard'
import { tooSoon, useIsTooSoon, useOnceReadable } from '../press/useIsTooSoon'

type FloatButtonProps = {
  icon?: ReactNode
  onPress?: () => void
  enabled?: boolean
  /** See `DebouncedTouchableOpacityProps`. */
  commits?: boolean
  /** It leads on without an answer. A slow second press of the button that led here would do so unseen, and doesn't count. */
  skips?: boolean
  buttonStyle?: StyleProp<ViewStyle>
  /** Presses that follow each other faster count as one. */
  debounceDelay?: number
  /** What it does, for screen readers. The next step, unless said otherwise. */
  label?: string
  testID?: string
}

/** The square that floats at the bottom right of a form and leads on. */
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
  const isTooSoon = useIsTooSoon(commits)
  return (
    <Touchable
      aria-label={label ?? t('spoken.next')}
      disabled={!enabled}
      aria-busy={isTooSoon}
      testID={testID}
      style={[style.button, !enabled && style.disabled, buttonStyle, isTooSoon && tooSoon]}
      onPress={useOnceReadable(isTooSoon, () => (skips && isSecondPress()) || press())}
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
