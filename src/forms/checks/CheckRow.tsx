import type { ReactNode } from 'react'
import { StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'
import { Text, type TextProps } from '@/ui/Text'

export type CheckRowOptions = {
  /** A text, or an element with texts and links. */
  label?: ReactNode
  labelSize?: number
  labelStyle?: StyleProp<TextStyle>
  containerStyle?: StyleProp<ViewStyle>
}

export type SpokenLabel = {
  /** The label for screen readers, if `label` isn't plain text. Phones can't read the text from an element. */
  spoken?: string
}

type CheckRowProps = CheckRowOptions & Pick<TextProps, 'color' | 'variant' | 'nativeID'> & { box: ReactNode }

/** Shows a box with its label beside it. */
export const CheckRow = ({ box, label, labelSize = 10, labelStyle, containerStyle, ...rest }: CheckRowProps) => (
  <View style={[styles.row, containerStyle]}>
    {box}
    <Text size={labelSize} {...rest} style={[styles.label, labelStyle]}>
      {label}
    </Text>
  </View>
)

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: 10 },
  label: { flexShrink: 1, paddingTop: 2 },
})
