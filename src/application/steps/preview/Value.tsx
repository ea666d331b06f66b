/*
 * Lays out a labelled answer with an optional mark beside it, and puts several such answers in a
 * row.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { Field, Row } from '@/forms/kit/Field'

type ValueProps = {
  label: string
  value?: string | null
  /** Stands after the value. */
  mark?: ReactNode
}

/** An answer of the applicant. */
export const Value = ({ label, value, mark }: ValueProps) => (
  <View style={styles.value}>
    <Field label={label} value={value} style={!!mark && styles.marked} />
    {mark}
  </View>
)

export const Values = ({ children }: { children: ReactNode }) => <Row style={styles.row}>{children}</Row>

/**
 * With a mark, the field stops growing, so that the mark follows the text instead of moving to the
 * far edge.
 */
const styles = StyleSheet.create({
  row: { gap: 12 },
  value: { flex: 1, flexDirection: 'row', alignItems: 'flex-start', gap: 6 },
  marked: { flexGrow: 0, flexShrink: 1, flexBasis: 'auto' },
})
