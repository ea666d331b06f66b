import { memo, type ReactNode } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { dismissKeyboard, isKeyboardVisible } from '@/platform/keyboard'
import { Button } from '@/ui/buttons/Button'
import { FloatButton } from '@/ui/buttons/FloatButton'
import { makeStyle, useDimensions } from '@/ui/dimensions'
import { isScreenReaderOn } from '@/ui/stack/readerFocus'
import { useSubmitForm } from '../Form'
import { FooterFrame, FooterHint } from './FooterFrame'
import { NextStep } from './NextStep'
import { ProgressBar } from './ProgressBar'

type FormFooterProps = {
  /** Default: submits the form around the footer. */
  onPress?: () => void
  /**
   * While the keyboard is open, a press only closes it. So the user sees the whole form before submitting it. Users of
   * screen readers would notice nothing, so their press counts at once.
   */
  keyboardFirst?: boolean
  enabled?: boolean
  /** The button sends, signs, pays or gives up something: see `DebouncedTouchableOpacityProps`. */
  commits?: boolean
  /** The button skips a question: see `FloatButton`. */
  skips?: boolean
  showButton?: boolean
  buttonStyle?: StyleProp<ViewStyle>
  /** Milliseconds without a press after which the next one counts. */
  debounceDelay?: number
  /** Shows only a wide button, with the text `buttonLabel`. */
  buttonOnly?: boolean
  buttonLabel?: string
  buttonTestID?: string
  /** The name of the next step. */
  stepLabel?: string
  /** Shows `stepLabel`. Default: true. */
  showHints?: boolean
  /** How much of the flow is done, in percent. */
  progress?: number
  showProgress?: boolean
  /** A text next to the button. */
  hint?: string
  hintSize?: number
  hintColor?: string
  /** Called when the hint is pressed. */
  clickHint?: () => void
  /** The space below the hint, in points of the design. */
  bottomSpace?: number
  /** Renders a picture above the hint. */
  renderSVG?: () => ReactNode
  containerStyle?: StyleProp<ViewStyle>
}

/** Shows the footer of a form screen: the progress, the name of the next step, and the button that submits the form. */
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
  const submit = useSubmitForm()
  function press() {
    if (keyboardFirst && isKeyboardVisible()) {
      dismissKeyboard()
      if (!isScreenReaderOn()) return
    }
    const act = onPress ?? submit
    act?.()
  }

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
