import { useState, type Ref } from 'react'
import { View, type TextInput } from 'react-native'
import { COLORS } from '@/ui/colors'
import { makeStyle } from '@/ui/dimensions'
import { LATO_BOLD } from '@/ui/fonts'
import { Text } from '@/ui/Text'
import type { AnyFieldName } from '../formValues'
import { getFieldAccessibility } from '../fieldAccessibility'
import { FieldFrame } from '../kit/FieldFrame'
import { useField, useInputRef } from '../useField'
import { TextBox, type TextBoxProps } from './TextBox'
import { useTypedText } from './useTypedText'

export type PrefixedInputProps = Omit<
  TextBoxProps,
  'value' | 'onChangeText' | 'onClear' | 'mask' | 'isWrong' | 'mode' | 'fontFamily' | 'start' | 'style'
> & {
  name: AnyFieldName
  label?: string
  /** Called with the digits that the form stores, when typing has changed them. */
  onChangeText?: (digits: string) => void
  ref?: Ref<TextInput>
}

type Options = Required<Pick<TextBoxProps, 'mask' | 'testID'>> & {
  prefix: string
  /** Returns what the form stores of the typed text. The rest is visible only until the user leaves the field. */
  parse?: (typed: string) => string
}

/** Shows a field for digits behind a fixed `prefix`, such as "+852". The form stores the digits without the prefix. */
export function PrefixedInput({
  name,
  label,
  prefix,
  parse = typed => typed,
  onChangeText,
  onFocus,
  onBlur,
  inputStyle,
  ref,
  ...rest
}: PrefixedInputProps & Options) {
  const style = useStyle()
  const field = useField(name)
  const [isFocused, setFocused] = useState(false)
  const isLit = isFocused && !field.isWrong
  const { shown, storeTyped, endTyping } = useTypedText(field, parse)
  return (
    <FieldFrame
      field={field}
      label={label}
      takesText
      control={
        <TextBox
          keyboardType="number-pad"
          {...getFieldAccessibility(field, label)}
          {...rest}
          ref={useInputRef(field, ref)}
          value={shown}
          isWrong={field.isWrong}
          fontFamily={LATO_BOLD}
          inputStyle={[style.digits, inputStyle]}
          onChangeText={text => {
            const digits = storeTyped(text)
            if (digits !== undefined) onChangeText?.(digits)
          }}
          onFocus={event => {
            setFocused(true)
            onFocus?.(event)
          }}
          onBlur={event => {
            setFocused(false)
            endTyping()
            field.onBlur()
            onBlur?.(event)
          }}
          onClear={() => {
            field.onChange('')
            endTyping()
          }}
          start={
            <View style={[style.prefix, isLit && style.prefixLit]}>
              <Text size={12} color={isLit ? COLORS.secondary : COLORS.gray_600}>
                {prefix}
              </Text>
            </View>
          }
        />
      }
    />
  )
}

const useStyle = makeStyle(({ responsiveSize }) => ({
  digits: { fontSize: responsiveSize(24) },
  prefix: { marginRight: 10, paddingHorizontal: 6, borderRadius: 4, backgroundColor: COLORS.gray_300 },
  prefixLit: { backgroundColor: COLORS.secondary_50 },
}))
