import { memo, type ReactNode } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { dismissKeyboard, isKeyboardUp } from '@/platform/keyboard'
import { Button } from '@/ui/buttons/Button'
import { FloatButton } from '@/ui/buttons/FloatButton'
import { makeStyle, useDimensions } from '@/ui/dimensions'
import { useSubmit } from '../Form'
import { FooterFrame, FooterHint } from './FooterFrame'
import { NextStep } from './NextStep'
import { ProgressBar } from './ProgressBar'

type FormFooterProps = {
  /** Sends the form unless told otherwise. */
  onPress?: () => void
  /** While the keyboard is up, a press only closes it: people see the whole form before they send it. */
  keyboardFirst?: boolean
  enabled?: boolean
  /** See `DebouncedTouchableOpacityProps`. */
  commits?: boolean
  /** See `FloatButton`. */
  skips?: boolean
  showButton?: boolean
  buttonStyle?: StyleProp<ViewStyle>
  /** How long further presses are ignored. */
  debounceDelay?: number
  /** A button across the footer, and nothing else. */
  buttonOnly?: boolean
  buttonLabel?: string
  buttonTestID?: string
  /** Names the step that follows. */
  stepLabel?: string
  showHints?: boolean
  /** In percent. */
  progress?: number
  showProgress?: boolean
  hint?: string
  hintSize?: number
  hintColor?: string
  clickHint?: () => void
  bottomSpace?: number
  renderSVG?: () => ReactNode
  containerStyle?: StyleProp<ViewStyle>
}

/** The foot of a form screen: how far the user has come, what follows, and the button that leads there. */
export const FormFooter = memo(function FormFooter({
  onPress,
  keyboardFirst = false,
  enabled = true,
  commits = false,
  skips = false,
  showButton = true,
  buttonStyle,
  debounceDelay = 200,
  buttonOnly = false,
  buttonLabel = '',
  buttonTestID,
  stepLabel,
  showHints = true,
  progress = 0,
  showProgress = true,
  hint,
  hintSize,
  hintColor,
  clickHint,
  bottomSpace = 0,
  renderSVG,
  containerStyle,
}: FormFooterProps) {
  const style = useStyle()
  const { responsiveSize } = useDimensions()
  const submit = useSubmit()
  const press = () => (keyboardFirst && isKeyboardUp() ? dismissKeyboard() : (onPress ?? submit)?.())

  if (buttonOnly) {
    return (
      <FooterFrame style={[style.buttonOnly, containerStyle]}>
        <Button
          label={buttonLabel}
          commits={commits}
          testID={buttonTestID}
          onPress={press}
          debounceDelay={debounceDelay}
        />
      </FooterFrame>
    )
  }
  return (
    <FooterFrame style={[showButton && style.withButton, containerStyle]}>
      {renderSVG?.()}
      <FooterHint
        hint={hint}
        size={hintSize}
        color={hintColor}
        onPress={clickHint}
        style={{ marginBottom: responsiveSize(bottomSpace) }}
      />
      {showHints && <NextStep step={stepLabel} />}
      {showProgress && progress > 0 && <ProgressBar progress={progress} />}
      {showButton && <FloatButton {...{ enabled, commits, skips, buttonStyle, debounceDelay }} onPress={press} />}
    </FooterFrame>
  )
})

const useStyle = makeStyle(({ responsiveSize, isTablet, tabletFormSpacing }) => ({
  buttonOnly: { paddingHorizontal: isTablet ? tabletFormSpacing : 20, paddingBottom: 20 },
  withButton: { minHeight: responsiveSize(70) + 4 },
}))
