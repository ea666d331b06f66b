import type { ReactNode } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import { makeStyle } from '@/ui/dimensions'
import { getErrorId, getLabelId } from '../fieldAccessibility'
import type { BoundField } from '../useField'
import { ControlErrorText } from './ErrorText'
import { FormLabel } from './FormLabel'
import { RegisteredControl } from './RegisteredControl'

export type FieldFrameOptions = {
  label?: string
  labelSize?: number
  /** The field is the left one of two in a row. */
  left?: boolean
  /** The field is the right one of two in a row. */
  right?: boolean
  /** Shown to the left of the control. */
  leftComponent?: ReactNode
  /** Shown to the right of the control. */
  rightComponent?: ReactNode
  containerStyle?: StyleProp<ViewStyle>
  /** The style of the row with the control, `leftComponent` and `rightComponent`. */
  inputContainerStyle?: StyleProp<ViewStyle>
  /** Shown below the error. */
  children?: ReactNode
}

type FieldFrameProps = Omit<FieldFrameOptions, 'children'> & {
  field: Omit<BoundField, 'value' | 'getValue' | 'onChange' | 'choose' | 'onBlur'>
  showError?: boolean
  /** Replaces the field's own error. It is shown only while the field is invalid. */
  errorText?: string
  /** The control is a text field. */
  takesText?: boolean
  /** Opens the sheet or popup of a control that has one. */
  open?: () => void
  control: ReactNode
  children?: ReactNode
}

/** Shows a control with its label above and its error below, and registers it with the form. */
export function FieldFrame({
  field,
  label,
  labelSize,
  left,
  right,
  leftComponent,
  rightComponent,
  containerStyle,
  inputContainerStyle,
  showError = true,
  errorText = field.errorText,
  takesText,
  open,
  control,
  children,
}: FieldFrameProps) {
  const style = useStyle()
  return (
    <RegisteredControl
      field={field}
      takesText={takesText}
      open={open}
      style={[style.region, left && style.left, right && style.right, containerStyle]}
    >
      <FormLabel nativeID={getLabelId(field.id)} label={label} size={labelSize} testID={`${field.name}__label`} />
      <View style={[styles.line, inputContainerStyle]}>
        {leftComponent}
        <View style={styles.control}>{control}</View>
        {rightComponent}
      </View>
      <ControlErrorText
        leftAt={field.leftAt}
        controlLabel={label}
        nativeID={getErrorId(field.id)}
        show={showError && field.isWrong}
        label={errorText}
      />
      {children}
    </RegisteredControl>
  )
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  control: { flex: 1 },
})

const useStyle = makeStyle(({ responsiveSize }) => ({
  region: { alignSelf: 'stretch', gap: 4, marginBottom: 16 },
  left: { flex: 1, marginRight: responsiveSize(4) },
  right: { flex: 1, marginLeft: responsiveSize(4) },
}))
