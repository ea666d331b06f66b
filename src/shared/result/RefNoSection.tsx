import { View } from 'react-native'
import { COLORS } from '@/ui/colors'
import { makeStyle } from '@/ui/dimensions'
import { Text } from '@/ui/Text'

type RefNoSectionProps = { referenceNumber: string; desc?: string; showBackground?: boolean }

/** Shows a reference number, which the customer needs when they contact the lender. */
export function RefNoSection({ referenceNumber, desc, showBackground = true }: RefNoSectionProps) {
  const style = useStyle()
  return (
    <View style={[style.box, showBackground && style.frame]}>
      <Text variant="bold" align="center">
        {desc}
      </Text>
      <Text selectable variant="extra-bold" size={18} align="center">
        {referenceNumber}
      </Text>
    </View>
  )
}

const useStyle = makeStyle(({ isTablet, formWidth, windowWidth }) => ({
  box: { width: 0.8 * (isTablet ? formWidth : windowWidth), alignSelf: 'center', padding: 16, gap: 6 },
  frame: {
    borderWidth: 1.5,
    borderStyle: 'dashed',
    borderColor: COLORS.secondary,
    borderRadius: 12,
    backgroundColor: COLORS.secondary_light,
  },
}))
