import { useRef } from 'react'
import type { TextInput } from 'react-native'
import { NextIcon } from '@/assets/icons/NextIcon'
import { FormInput } from '@/forms/inputs/FormInput'
import { KEEP_INPUT_FOCUS } from '@/forms/inputs/TextBox'
import { AnswerText } from '@/forms/kit/AnswerText'
import { useTexts } from '@/i18n/translator'
import { dismissKeyboard } from '@/platform/keyboard'
import { COLORS } from '@/ui/colors'
import { makeStyle, useIcons } from '@/ui/dimensions'
import { DebouncedPressable } from '@/ui/press/DebouncedPressable'

type PromotionFieldProps = {
  enabled: boolean
  currentPromoCode?: string
  /** Whether the lender accepts the code. Null while that is unknown. */
  isValid: boolean | null
  onSubmit: () => void
  onBlur: () => void
}

/** Shows the field for a promo code, and whether the lender accepts the code. Shows nothing unless `enabled`. */
export function PromotionField({ enabled, currentPromoCode, isValid, onSubmit, onBlur }: PromotionFieldProps) {
  const t = useTexts('crossSell')
  const style = useStyle()
  const { ICON_SIZE_S } = useIcons()
  const input = useRef<TextInput>(null)
  if (!enabled) return null

  const isRefused = isValid === false
  const verdict = isRefused ? t('promo_code_invalid') : isValid && currentPromoCode ? t('promo_code_valid') : ''
  // If the field has focus, closing the keyboard is enough: leaving the field sends the code.
  const send = () => (input.current?.isFocused() ? dismissKeyboard() : onSubmit())
  return (
    <FormInput
      ref={input}
      name="promoCode"
      aria-label={t('promo_code_field_label')}
      placeholder={t('promo_code_field_label')}
      autoCapitalize="characters"
      isError={isRefused}
      onBlur={onBlur}
      rightComponent={
        <DebouncedPressable
          aria-label={t('common:confirm')}
          disabled={!currentPromoCode}
          onPress={send}
          // Short, because a customer may soon try another code.
          debounceTime={300}
          style={[style.button, !currentPromoCode && style.disabled]}
          {...KEEP_INPUT_FOCUS}
        >
          <NextIcon {...ICON_SIZE_S} color={currentPromoCode ? COLORS.cc_promo_arrow : COLORS.gray_500} />
        </DebouncedPressable>
      }
    >
      {!!verdict && <AnswerText isRefusal={isRefused}>{verdict}</AnswerText>}
    </FormInput>
  )
}

const useStyle = makeStyle(({ responsiveSize }) => ({
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    width: responsiveSize(44) + 1,
    height: responsiveSize(44) + 1,
    borderRadius: 12,
    backgroundColor: COLORS.primary_50,
  },
  disabled: { backgroundColor: COLORS.gray_300 },
}))
