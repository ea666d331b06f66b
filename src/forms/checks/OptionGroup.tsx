import { Children, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import type { AnyFieldName } from '../formValues'
import { FormErrorText } from '../kit/ErrorText'
import { FormLabel } from '../kit/FormLabel'
import { useAnswerKeys } from '../pickers/rowKeys'

type OptionGroupProps = {
  /** The field that takes the answer. */
  name: AnyFieldName
  /** The question. */
  label: string
  /** Stands beside the answers: iAM Smart's mark. */
  rightComponent?: ReactNode
  /** The options, of which two share a line. */
  children: ReactNode
}

/** A question and its answers, of which one holds. */
export function OptionGroup({ name, label, rightComponent, children }: OptionGroupProps) {
  const options = Children.toArray(children)
  const lines = options.filter((_, index) => index % 2 === 0).map((option, line) => [option, options[2 * line + 1]])
  return (
    <View style={styles.group}>
      <FormLabel fieldName={name} label={label} />
      <View style={styles.line}>
        <View ref={useAnswerKeys()} role="radiogroup" aria-label={label} style={styles.answers}>
          {lines.map(([first, second], index) => (
            <View key={index} style={styles.line}>
              {first}
              {second ?? <View style={styles.answers} />}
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
