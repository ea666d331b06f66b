import { View } from 'react-native'
import { HomeForeground } from '@/assets/pictures/HomeForeground'
import { HomeForegroundTablet } from '@/assets/pictures/HomeForegroundTablet'
import { COLORS } from '@/ui/colors'
import { useDimensions } from '@/ui/dimensions'

/**
 * The white ground is a part of the drawing. This is the distance from the top of the drawing to the ground, divided by
 * the drawing's width.
 */
const EDGE = { phone: 90 / 390, tablet: 90 / 984 }

/**
 * Shows a drawing of a town on white ground. `edge` is the distance from the top of the parent to the ground, in
 * points.
 */
export function Town({ edge }: { edge: number }) {
  const { width, isTablet } = useDimensions()
  const townWidth = isTablet ? width * 1.2 : width
  const top = edge - townWidth * (isTablet ? EDGE.tablet : EDGE.phone)
  const Drawing = isTablet ? HomeForegroundTablet : HomeForeground
  return (
    <View style={{ position: 'absolute', top, bottom: 0, left: (width - townWidth) / 2, width: townWidth }}>
      <Drawing width={townWidth} />
      <View style={{ flex: 1, marginTop: -1, backgroundColor: COLORS.white }} />
    </View>
  )
}
