import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import { LandingGround } from '@/assets/pictures/LandingGround'
import { LandingGroundTablet } from '@/assets/pictures/LandingGroundTablet'
import { COLORS } from '@/ui/colors'
import { makeStyle, useDimensions } from '@/ui/dimensions'
import { RippleWrapper } from '@/ui/frame/RippleWrapper'

/** Shows the background of the account home: hills above a white area. */
export const HomePageBg = memo(function HomePageBg() {
  const style = useStyle()
  const Ground = useDimensions().isTablet ? LandingGroundTablet : LandingGround
  return (
    <View style={style.scene}>
      <RippleWrapper size={270} diff={60} style={style.rings} />
      <View style={style.hills}>
        <Ground width={style.hills.width} />
        <View style={style.ground} />
      </View>
    </View>
  )
})

const useStyle = makeStyle(({ width, height, isTablet }) => {
  const hillsWidth = isTablet ? width * 1.2 : width
  return {
    scene: { ...StyleSheet.absoluteFill, height, overflow: 'hidden', pointerEvents: 'none' },
    rings: { top: 20 },
    hills: { position: 'absolute', top: height * 0.26, bottom: 0, left: (width - hillsWidth) / 2, width: hillsWidth },
    ground: { flex: 1, marginTop: -1, backgroundColor: COLORS.white },
  }
})
