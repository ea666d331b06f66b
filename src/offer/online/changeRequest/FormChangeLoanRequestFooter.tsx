import type { Ref } from 'react'
import { FooterFrame } from '@/forms/kit/FooterFrame'
import { dismissKeyboard, useKeyboard } from '@/platform/keyboard'
import { AnimatedLoadingButton, type AnimatedLoadingButtonHandle } from '@/ui/buttons/AnimatedLoadingButton'
import { FloatButton } from '@/ui/buttons/FloatButton'
import { makeStyle } from '@/ui/dimensions'

type FormChangeLoanRequestFooterProps = {
  /** Controls the button's animation while the request runs. */
  buttonRef: Ref<AnimatedLoadingButtonHandle>
  buttonLabel: string
  /** When it turns true, the button grows back to its normal look. */
  reset: boolean
  onFooterButtonPress: () => void
  /** Called when the animation of a successful request has ended. */
  onStopTransition: () => void
}

/**
 * Shows the button that sends the change request. While the keyboard is open, an arrow that closes it is shown instead.
 */
export function FormChangeLoanRequestFooter({
  buttonRef,
  buttonLabel,
  reset,
  onFooterButtonPress,
  onStopTransition,
}: FormChangeLoanRequestFooterProps) {
  const style = useStyle()
  const { visible } = useKeyboard()
  return (
    <FooterFrame style={visible ? style.arrow : style.button}>
      {visible ? (
        <FloatButton enabled onPress={dismissKeyboard} />
      ) : (
        <AnimatedLoadingButton
          commits
          ref={buttonRef}
          label={buttonLabel}
          manualControl
          reset={reset}
          onPress={onFooterButtonPress}
          onStop={onStopTransition}
        />
      )}
    </FooterFrame>
  )
}

const useStyle = makeStyle(({ responsiveSize }) => ({
  arrow: { minHeight: responsiveSize(70) },
  button: { paddingTop: 12, paddingBottom: 20 },
}))
