import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import { LandingGround } from '@/assets/pictures/LandingGround'
import { LandingGroundTablet } from '@/assets/pictures/LandingGroundTablet'
import { COLORS } from '@/ui/colors'
import { makeStyle, useDimensions } from '@/ui/dimensions'
import { RippleWrapper } from '@/ui/frame/RippleWrapper'

/** Shows the background of the account home: hills at dusk above a white area. */
export const HomePageBg = memo(function HomePageBg() {
  const style = useStyle()
  const Ground = useDimensions().isTablet ? LandingGroundTablet : LandingGround
  return (
    <View style={style.scene}>
      <RippleWrapper size={270} diff={60} style={style.rings} />
      <View style={style.town}>
        <Ground width={style.town.width} />
        <View style={style.ground} />
      </View>
    </View>
  )
})

const useStyle = makeStyle(({ width, height, isTablet }) => {
  const townWidth = isTablet ? width * 1.2 : width
  return {
    scene: { ...StyleSheet.absoluteFill, height, overflow: 'hidden', pointerEvents: 'none' },
    rings: { top: 20 },
    town: { position: 'absolute', top: height * 0.26, bottom: 0, left: (width - townWidth) / 2, width: townWidth },
    ground: { flex: 1, marginTop: -1, backgroundColor: COLORS.white },
  }
})
