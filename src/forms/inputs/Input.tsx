import { useId, type Ref } from 'react'
import { View, type TextInput, type TextInputProps } from 'react-native'
import { makeStyle } from '@/ui/dimensions'
import { getErrorId, getFieldAccessibility, getLabelId } from '../fieldAccessibility'
import { ErrorText } from '../kit/ErrorText'
import type { FieldFrameOptions } from '../kit/FieldFrame'
import { Label } from '../kit/FormLabel'
import { TextBox, type TextBoxProps } from './TextBox'

type InputProps = Pick<FieldFrameOptions, 'label' | 'left' | 'right' | 'containerStyle' | 'inputContainerStyle'> &
  Omit<TextBoxProps, 'value' | 'onChangeText' | 'onBlur' | 'onClear' | 'mask' | 'isWrong' | 'style'> & {
    value?: string
    onChangeText?: (text: string) => void
    onBlur?: () => void
    clearable?: boolean
    onPressClear?: () => void
    isError?: boolean
    /** The translated text of the error. It is shown only with `isError`. */
    errorMsg?: string
    /** Shows the start of a long text, and not its end. Default: true. */
    focusFirstLetter?: boolean
    selection?: TextInputProps['selection']
    ref?: Ref<TextInput>
  }

const START = { start: 0, end: 0 }

/** Shows a text field outside a form. The parent holds its value. */
export function Input({
  label,
  left,
  right,
  containerStyle,
  inputContainerStyle,
  value = '',
  onChangeText = () => undefined,
  onBlur,
  clearable = true,
  onPressClear,
  isError = false,
  errorMsg = '',
  focusFirstLetter = true,
  selection = START,
  ...rest
}: InputProps) {
  const style = useStyle()
  const id = useId()
  return (
    <View collapsable={false} style={[style.region, left && style.left, right && style.right, containerStyle]}>
      <Label nativeID={getLabelId(id)} label={label} />
      <TextBox
        {...getFieldAccessibility({ id, isWrong: isError, errorText: isError ? errorMsg : '' }, label)}
        {...rest}
        {...(focusFirstLetter && { selection })}
        value={value}
        onChangeText={onChangeText}
        onBlur={() => onBlur?.()}
        isWrong={isError}
        onClear={clearable ? () => onPressClear?.() : undefined}
        style={inputContainerStyle}
      />
      <ErrorText nativeID={getErrorId(id)} show={isError} label={errorMsg} />
    </View>
  )
}

const useStyle = makeStyle(({ responsiveSize }) => ({
  region: { alignSelf: 'stretch', gap: 4, marginBottom: 16 },
  left: { flex: 1, marginRight: responsiveSize(4) },
  right: { flex: 1, marginLeft: responsiveSize(4) },
}))
