import type { Ref } from 'react'
import { FooterFrame } from '@/forms/kit/FooterFrame'
import { dismissKeyboard, useKeyboard } from '@/platform/keyboard'
import { AnimatedLoadingButton, type AnimatedLoadingButtonHandle } from '@/ui/buttons/AnimatedLoadingButton'
import { FloatButton } from '@/ui/buttons/FloatButton'
import { makeStyle } from '@/ui/dimensions'

type FormChangeLoanRequestFooterProps = {
  /** Shows how the request goes on. */
  buttonRef: Ref<AnimatedLoadingButtonHandle>
  buttonLabel: string
  /** Turned on, the button comes back at once. */
  reset: boolean
  onFooterButtonPress: () => void
  /** Called once the request is in and the button's animation covers the screen. */
  onStopTransition: () => void
}

/** While somebody types, an arrow leads to the comparison; then the button sends the request. */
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
