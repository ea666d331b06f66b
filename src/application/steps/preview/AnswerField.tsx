import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { Field, Row } from '@/forms/kit/Field'

type ValueProps = {
  label: string
  value?: string | null
  /** Shown after the value, such as the icon of iAM Smart. */
  mark?: ReactNode
}

/** Shows one answer of the application below its label. */
export const AnswerField = ({ label, value, mark }: ValueProps) => (
  <View style={styles.value}>
    <Field label={label} value={value} style={!!mark && styles.marked} />
    {mark && <View style={styles.mark}>{mark}</View>}
  </View>
)

/** Shows answers side by side. */
export const AnswerRow = ({ children }: { children: ReactNode }) => <Row style={styles.row}>{children}</Row>

const styles = StyleSheet.create({
  row: { gap: 12 },
  value: { flex: 1, flexDirection: 'row', alignSelf: 'flex-start', alignItems: 'flex-end', gap: 6 },
  mark: { flexShrink: 0 },
  // As wide as the text. On phones, `flex` takes precedence over `flexBasis`.
  marked: { flex: -1 },
})
