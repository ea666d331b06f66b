import { Children, type ReactNode } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import { getLabelId } from '../fieldAccessibility'
import type { AnyFieldName } from '../formValues'
import { FormErrorText } from '../kit/ErrorText'
import { FormHeading } from '../kit/FormHeading'
import { FormLabel } from '../kit/FormLabel'
import { useRadioArrowKeys } from '../pickers/arrowKeys'

type OptionGroupProps = {
  /** The field that holds the chosen option. */
  name: AnyFieldName
  /** The question. */
  label: string
  /** Shows the question as a heading. */
  isHeading?: boolean
  /** Shown beside the options, such as the iAM Smart icon. */
  rightComponent?: ReactNode
  /** How many options are in a row. */
  columns?: 1 | 2
  /** The style of the view around the options. */
  answersStyle?: StyleProp<ViewStyle>
  children: ReactNode
}

/** Shows a question and its options, of which one can be chosen. The children are the options. */
export function OptionGroup({
  name,
  label,
  isHeading = false,
  rightComponent,
  columns = 2,
  answersStyle,
  children,
}: OptionGroupProps) {
  const options = Children.toArray(children)
  const lines = Array.from({ length: Math.ceil(options.length / columns) }, (_, line) =>
    Array.from({ length: columns }, (_, column) => options[line * columns + column]),
  )
  return (
    <View style={styles.group}>
      {isHeading ? (
        <FormHeading nativeID={getLabelId(name)} text={label} />
      ) : (
        <FormLabel fieldName={name} label={label} />
      )}
      <View style={styles.line}>
        <View ref={useRadioArrowKeys()} role="radiogroup" aria-label={label} style={[styles.answers, answersStyle]}>
          {lines.map((line, index) => (
            <View key={index} style={styles.line}>
              {line.map((option, column) => option ?? <View key={column} style={styles.answers} />)}
            </View>
          ))}
        </View>
        {rightComponent}
      </View>
      <FormErrorText name={name} />
    </View>
  )
}

const styles = StyleSheet.create({
  group: { marginBottom: 16 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  answers: { flex: 1 },
})
