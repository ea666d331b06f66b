import type { ReactNode } from 'react'
import { StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'
import { Text, type TextProps } from '@/ui/Text'

export type CheckRowOptions = {
  /** Words, or a view that holds words and links. */
  label?: ReactNode
  labelSize?: number
  labelStyle?: StyleProp<TextStyle>
  containerStyle?: StyleProp<ViewStyle>
}

export type SpokenLabel = {
  /** The words of a label that is a view. A phone finds no others to say what the box stands for. */
  spoken?: string
}

type CheckRowProps = CheckRowOptions &
  Pick<TextProps, 'color' | 'variant' | 'nativeID' | 'onPress'> & { box: ReactNode }

/** A box and what it stands for. */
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
  /** Level with a box of the usual size. */
  label: { flexShrink: 1, paddingTop: 2 },
})
