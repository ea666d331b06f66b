import { useState, type Ref } from 'react'
import { StyleSheet, type TextInput } from 'react-native'
import { LATO_BOLD } from '@/ui/fonts'
import { COLORS } from '@/ui/colors'
import { Text } from '@/ui/Text'
import type { AnyFieldName } from '../formValues'
import { getFieldAccessibility } from '../fieldAccessibility'
import { FieldFrame, type FieldFrameOptions } from '../kit/FieldFrame'
import { useField, useInputRef } from '../useField'
import { plainAmountMask, groupedAmountMask, parseWholeDollars } from './mask'
import { TextBox, type TextBoxProps } from './TextBox'

type AmountInputProps = FieldFrameOptions &
  Omit<TextBoxProps, 'value' | 'onChangeText' | 'onBlur' | 'onFocus' | 'onClear' | 'mask' | 'isWrong' | 'style'> & {
    name: AnyFieldName
    clearable?: boolean
    /** 0 is a valid amount, and is also stored when the user deletes all digits. By default, 0 empties the field. */
    allowZero?: boolean
    /** Stores cents too. By default, only whole dollars count. */
    takesCents?: boolean
    isError?: boolean
    showError?: boolean
    /** Called with the digits of the whole dollars. */
    onChangeText?: (dollars: string) => void
    onFocus?: () => void
    onBlur?: () => void
    ref?: Ref<TextInput>
  }

const Prefix = () => (
  <Text variant="bold" size={14} style={styles.prefix}>
    HK$
  </Text>
)

/**
 * Shows a field for an amount in Hong Kong dollars, which the form stores as a number. The thousands are separated by
 * commas while the field doesn't have the focus.
 */
export function AmountInput({
  name,
  label,
  left,
  right,
  leftComponent = <Prefix />,
  rightComponent,
  containerStyle,
  inputContainerStyle,
  children,
  clearable = false,
  allowZero = false,
  takesCents = false,
  isError,
  showError,
  maxLength,
  onChangeText,
  onFocus,
  onBlur,
  ref,
  ...rest
}: AmountInputProps) {
  const field = useField<number | ''>(name, { isError })
  const [draft, setDraft] = useState<string>()

  const amountOf = (text: string) => {
    const amount = Number(takesCents ? text : parseWholeDollars(text))
    return amount || allowZero ? amount : ''
  }
  const { value = '' } = field
  const shown = draft?.includes('.') && amountOf(draft) === value ? draft : String(value)
  return (
    <FieldFrame
      {...{ field, label, left, right, leftComponent, rightComponent, containerStyle, inputContainerStyle, showError }}
      takesText
      control={
        <TextBox
          keyboardType="number-pad"
          fontFamily={LATO_BOLD}
          {...getFieldAccessibility(field, label)}
          {...rest}
          testID={`${name}__amountInput`}
          ref={useInputRef(field, ref)}
          value={shown}
          mask={draft === undefined ? groupedAmountMask() : plainAmountMask(maxLength)}
          isWrong={field.isWrong}
          inputStyle={[styles.amount, rest.inputStyle]}
          onChangeText={text => {
            setDraft(text)
            onChangeText?.(parseWholeDollars(text))
            field.onChange(amountOf(text))
          }}
          onFocus={() => {
            setDraft('')
            onFocus?.()
          }}
          onBlur={() => {
            setDraft(undefined)
            field.onBlur()
            onBlur?.()
          }}
          onClear={clearable ? () => field.onChange('') : undefined}
        />
      }
    >
      {children}
    </FieldFrame>
  )
}

const styles = StyleSheet.create({
  prefix: { paddingRight: 4 },
  amount: { color: COLORS.primary },
})
