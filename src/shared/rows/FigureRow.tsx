import type { ReactNode } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import { COLORS } from '@/ui/colors'
import { Text } from '@/ui/Text'

type FigureRowProps = {
  label: string
  value?: string
  /** Highlights an amount that is due. */
  isDue?: boolean
  /** Shows a grey background, for a summary. */
  bar?: boolean
  /** Shown beside the label, such as an `InfoButton`. */
  info?: ReactNode
  /** Shown after the value, such as an icon. */
  end?: ReactNode
  style?: StyleProp<ViewStyle>
}

/** Shows a label and its value in one row. */
export function FigureRow({ label, value, isDue = false, bar = false, info, end, style }: FigureRowProps) {
  return (
    <View style={[styles.row, bar && styles.bar, style]}>
      <View style={styles.label}>
        <Text size={12} color={COLORS.gray_700} style={styles.words}>
          {label}
        </Text>
        {info}
      </View>
      <View style={styles.value}>
        <Text variant="bold" align="right" color={isDue ? COLORS.primary : COLORS.gray_900} style={styles.words}>
          {value}
        </Text>
        {end}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12, minHeight: 32 },
  bar: {
    minHeight: 44,
    paddingHorizontal: 16,
    paddingVertical: 10,
    borderRadius: 8,
    backgroundColor: COLORS.gray_200,
  },
  label: { flexDirection: 'row', alignItems: 'center', gap: 6, flexShrink: 1, maxWidth: '55%' },
  value: { flexDirection: 'row', alignItems: 'center', gap: 6, flexShrink: 1 },
  words: { flexShrink: 1 },
})
