import { useState, type ReactNode, type Ref } from 'react'
import { StyleSheet, type StyleProp, type TextInput, type TextStyle } from 'react-native'
import { EyeHiddenIcon } from '@/assets/icons/EyeHiddenIcon'
import { EyeShownIcon } from '@/assets/icons/EyeShownIcon'
import { useTexts } from '@/i18n/translator'
import { COLORS } from '@/ui/colors'
import { useDimensions } from '@/ui/dimensions'
import { DebouncedPressable } from '@/ui/press/DebouncedPressable'
import { Text } from '@/ui/Text'
import type { AnyFieldName } from '../formValues'
import { getFieldAccessibility } from '../fieldAccessibility'
import { FieldFrame, type FieldFrameOptions } from '../kit/FieldFrame'
import { useField, useInputRef } from '../useField'
import { filterText, type TextFilters } from './filters'
import { alphanumericMask, digitsMask, phoneMask } from './mask'
import { KEEP_INPUT_FOCUS, TextBox, type TextBoxProps } from './TextBox'
import { useTypedText } from './useTypedText'

type FormInputProps = Omit<
  TextBoxProps,
  'value' | 'onChangeText' | 'onBlur' | 'onClear' | 'mask' | 'start' | 'end' | 'isWrong' | 'style'
> &
  FieldFrameOptions &
  TextFilters & {
    name: AnyFieldName
    /** With `digitsOnly`: the digits are a phone number. Drops Hong Kong's country code from a pasted one. */
    isPhone?: boolean
    /** Shows an icon that clears the field, while the field has the focus. Default: true. */
    clearable?: boolean
    /** Hides the text like a password, and shows an eye icon that reveals it. */
    secureText?: boolean
    /** Returns what the form stores of a typed text. Blanks at its ends are already removed. */
    parse?: (typed: string) => string
    isError?: boolean
    showError?: boolean
    /** Replaces the field's own error. It is shown only while the field is invalid. */
    customErrorText?: string
    /** Shown below the field with `showHelperText`. */
    helperText?: string
    showHelperText?: boolean
    /** The value comes from iAM Smart. Shows `iAMSmartComponent` beside the field. */
    isIAMSmartFlow?: boolean
    iAMSmartComponent?: ReactNode
    /**
     * Called with the new text when the user changes a value from iAM Smart, but not when they delete its last
     * character. Also called with an empty text when they press the clear icon.
     */
    onIAMSmartChange?: (text: string) => void
    contentStyle?: StyleProp<TextStyle>
    /** Called with the text that the form stores, when typing has changed it. */
    onChangeText?: (text: string) => void
    onBlur?: () => void
    onClear?: () => void
    ref?: Ref<TextInput>
  }

/** Shows a text field for a field of the form around it. */
export function FormInput({
  name,
  label,
  labelSize,
  left,
  right,
  leftComponent,
  rightComponent,
  containerStyle,
  inputContainerStyle,
  children,
  noChinese,
  engNumber,
  hyphens,
  digitsOnly,
  allowWhiteSpace,
  onlyEngAndDigits,
  isPhone = false,
  clearable = true,
  secureText = false,
  parse = typed => typed,
  isError,
  showError,
  customErrorText,
  helperText,
  showHelperText = false,
  isIAMSmartFlow = false,
  iAMSmartComponent,
  onIAMSmartChange,
  inputStyle,
  contentStyle,
  maxLength,
  onChangeText,
  onBlur,
  onClear,
  ref,
  ...rest
}: FormInputProps) {
  const field = useField(name, { isError })
  const [isHidden, setHidden] = useState(secureText)
  const digits = isPhone ? phoneMask : digitsMask
  const createMask = digitsOnly ? digits : onlyEngAndDigits ? alphanumericMask : undefined
  const { shown, storeTyped, endTyping } = useTypedText(field, typed =>
    parse(secureText ? typed.trim() : typed.trim().replace(/\s+/g, ' ')),
  )

  function change(typed: string) {
    const filtered = filterText(typed, { noChinese, engNumber, hyphens, digitsOnly, allowWhiteSpace, onlyEngAndDigits })
    const text = storeTyped(filtered.slice(0, maxLength))
    if (text === undefined) return
    onChangeText?.(text)
    if (isIAMSmartFlow && text) onIAMSmartChange?.(text)
  }

  return (
    <FieldFrame
      {...{ field, label, labelSize, left, right, leftComponent, containerStyle, inputContainerStyle, showError }}
      errorText={customErrorText}
      rightComponent={
        (rightComponent || isIAMSmartFlow) && (
          <>
            {rightComponent}
            {isIAMSmartFlow && iAMSmartComponent}
          </>
        )
      }
      takesText
      control={
        <TextBox
          testID={`${name}__input`}
          {...getFieldAccessibility(field, label)}
          {...rest}
          // A mask counts only the characters that it keeps: a pasted "2123 4567" has eight.
          {...(createMask ? { mask: createMask(maxLength) } : { maxLength })}
          ref={useInputRef(field, ref)}
          value={shown}
          isWrong={field.isWrong}
          secureTextEntry={isHidden}
          inputStyle={[inputStyle, contentStyle]}
          onChangeText={change}
          onBlur={() => {
            endTyping()
            field.onBlur()
            onBlur?.()
          }}
          onClear={
            clearable
              ? () => {
                  field.onChange('')
                  endTyping()
                  onIAMSmartChange?.('')
                  onClear?.()
                }
              : undefined
          }
          end={secureText && <Eye isHidden={isHidden} isEmpty={!shown} onPress={() => setHidden(!isHidden)} />}
        />
      }
    >
      {showHelperText && (
        <Text size={12} color={COLORS.secondary} testID="test_helperText">
          {helperText}
        </Text>
      )}
      {children}
    </FieldFrame>
  )
}

function Eye({ isHidden, isEmpty, onPress }: { isHidden: boolean; isEmpty: boolean; onPress: () => void }) {
  const t = useTexts()
  const { responsiveSize } = useDimensions()
  const Picture = isHidden ? EyeHiddenIcon : EyeShownIcon
  return (
    <DebouncedPressable
      aria-label={t(isHidden ? 'spoken.show_text' : 'spoken.hide_text')}
      hitSlop={{ top: 12, bottom: 12, left: 15, right: responsiveSize(12) }}
      style={isEmpty && styles.faint}
      onPress={onPress}
      {...KEEP_INPUT_FOCUS}
    >
      <Picture width={responsiveSize(24)} />
    </DebouncedPressable>
  )
}

const styles = StyleSheet.create({
  faint: { opacity: 0.6 },
})
