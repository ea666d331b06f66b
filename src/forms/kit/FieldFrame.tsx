import type { ReactNode } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import { makeStyle } from '@/ui/dimensions'
import { errorId, labelId } from '../fieldAccess'
import type { BoundField } from '../useField'
import { ErrorText } from './ErrorText'
import { FormLabel } from './FormLabel'
import { ScrollIntoView } from './ScrollIntoView'

export type FieldFrameOptions = {
  label?: string
  labelSize?: number
  /** One of a pair that shares a line: leaves a gap to the other. */
  left?: boolean
  right?: boolean
  leftComponent?: ReactNode
  rightComponent?: ReactNode
  containerStyle?: StyleProp<ViewStyle>
  /** Of the line in which the control stands. */
  inputContainerStyle?: StyleProp<ViewStyle>
  /** Drawn under the message. */
  children?: ReactNode
}

type FieldFrameProps = Omit<FieldFrameOptions, 'children'> & {
  field: Omit<BoundField, 'value' | 'getValue' | 'onChange' | 'choose' | 'onBlur'>
  showError?: boolean
  /** In place of the field's own message. */
  errorText?: string
  /** The control is one for typing. */
  takesText?: boolean
  /** Shows what the control asks with, such as a sheet. */
  open?: () => void
  control: ReactNode
  children?: ReactNode
}

/** What every control of a form has around it: the label above, the message below, and a place in the screen's scrolling. */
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
    <ScrollIntoView
      field={field}
      takesText={takesText}
      open={open}
      style={[style.region, left && style.left, right && style.right, containerStyle]}
    >
      <FormLabel nativeID={labelId(field.id)} label={label} size={labelSize} testID={`${field.name}__label`} />
      <View style={[styles.line, inputContainerStyle]}>
        {leftComponent}
        <View style={styles.control}>{control}</View>
        {rightComponent}
      </View>
      <ErrorText nativeID={errorId(field.id)} show={showError && field.isWrong} label={errorText} />
      {children}
    </ScrollIntoView>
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
