import { Children, type ReactNode } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import { labelId } from '../fieldAccess'
import type { AnyFieldName } from '../formValues'
import { FormErrorText } from '../kit/ErrorText'
import { FormHeading } from '../kit/FormHeading'
import { FormLabel } from '../kit/FormLabel'
import { useAnswerKeys } from '../pickers/rowKeys'

type OptionGroupProps = {
  /** The field that takes the answer. */
  name: AnyFieldName
  /** The question. */
  label: string
  /** The question is what the page is about. */
  isHeading?: boolean
  /** Stands beside the answers: iAM Smart's mark. */
  rightComponent?: ReactNode
  /** How many options share a line. */
  columns?: 1 | 2
  answersStyle?: StyleProp<ViewStyle>
  children: ReactNode
}

/** A question and its answers, of which one holds. */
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
      {isHeading ? <FormHeading nativeID={labelId(name)} text={label} /> : <FormLabel fieldName={name} label={label} />}
      <View style={styles.line}>
        <View ref={useAnswerKeys()} role="radiogroup" aria-label={label} style={[styles.answers, answersStyle]}>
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
