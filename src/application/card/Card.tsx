import type { ReactNode } from 'react'
import { View, type StyleProp, type ViewStyle } from 'react-native'
import { COLORS } from '@/ui/colors'
import { makeStyle } from '@/ui/dimensions'

type CardProps = { contentViewStyle?: StyleProp<ViewStyle>; children: ReactNode }

/**
 * Shows the content of a card below its `CardHeader`. The space at the bottom is for the next header, which overlaps
 * the card.
 */
export function Card({ contentViewStyle, children }: CardProps) {
  const style = useStyle()
  return (
    <View style={[style.card, contentViewStyle]}>
      <View style={style.content}>{children}</View>
    </View>
  )
}

const useStyle = makeStyle(({ isTablet, formWidth, responsiveSize }) => ({
  card: {
    paddingHorizontal: 20,
    paddingBottom: responsiveSize(40) + 16,
    backgroundColor: COLORS.white,
    ...(isTablet && { alignItems: 'center' }),
  },
  content: isTablet ? { width: formWidth, alignSelf: 'center' } : {},
}))
