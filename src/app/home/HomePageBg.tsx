import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { HomeClouds } from '@/assets/pictures/HomeClouds'
import { HomeRising } from '@/assets/pictures/HomeRising'
import { Town } from '@/shared/scenery/Town'
import { makeStyle, useDimensions } from '@/ui/dimensions'
import { LoopingView } from '@/ui/LoopingView'

/** The height of the drawn arm, as a share of the screen's height. The latter changes when a tablet is rotated. */
const ARM_SHARE = 219 / 667

/** Shows the background of the home screen: the sky, and a town on white ground. */
export const HomePageBg = memo(function HomePageBg() {
  const style = useStyle()
  const { top } = useSafeAreaInsets()
  const { width, height, isTablet, verticalScale } = useDimensions()
  const cloudStart = isTablet ? -160 : -80
  return (
    <View style={[style.sky, { top }]}>
      <LoopingView property="translateY" from={height} to={-height} duration={1500} style={StyleSheet.absoluteFill}>
        <HomeRising width={width} height={height} />
      </LoopingView>
      <LoopingView
        property="translateX"
        from={cloudStart}
        to={cloudStart + 80}
        duration={1000}
        returns
        style={style.clouds}
      >
        <HomeClouds width={width * 1.2} />
      </LoopingView>
      <Town edge={isTablet ? height * ARM_SHARE + 30 : verticalScale(288)} />
    </View>
  )
})

const useStyle = makeStyle(({ width, height }) => ({
  sky: { position: 'absolute', left: 0, bottom: 0, width, overflow: 'hidden', pointerEvents: 'none' },
  clouds: { position: 'absolute', top: (height * ARM_SHARE) / 4 },
}))
