/*
 * Draws placeholders in the shape of banners, with a band of light that sweeps across them. A
 * single one can cover a banner whose image is loading, and a row of three stands in for the whole
 * carousel. Their sizes come from the same function as those of the banners.
 */
import { LinearGradient } from 'expo-linear-gradient'
import { memo } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import { COLORS } from '@/ui/colors'
import { makeStyle } from '@/ui/dimensions'
import { LoopingView } from '@/ui/LoopingView'
import { useIsScreenVisible } from '@/ui/useIsScreenVisible'
import { getBannerWidth } from './getBannerWidth'

const SHINE = [COLORS.opacity, COLORS.white, COLORS.opacity] as const
const LEFT = { x: 0, y: 0.5 }
const RIGHT = { x: 1, y: 0.5 }

type SkeletonProps = { style?: StyleProp<ViewStyle> }

/** Shows a placeholder with a moving shine while a banner loads. */
export const CarouselSkeletonItem = memo(function CarouselSkeletonItem({ style: own }: SkeletonProps) {
  const style = useStyle()
  const { width } = style.item
  const isSeen = useIsScreenVisible()
  // The band starts one width to the left and ends one width to the right. It is clipped at both
  // ends, so the jump back to the start isn't seen.
  return (
    <View style={[style.item, own]}>
      {isSeen && (
        <LoopingView property="translateX" from={-width} to={width} duration={1200} style={StyleSheet.absoluteFill}>
          <LinearGradient colors={SHINE} start={LEFT} end={RIGHT} style={StyleSheet.absoluteFill} />
        </LoopingView>
      )}
    </View>
  )
})

export const CarouselSkeletonList = memo(function CarouselSkeletonList() {
  const style = useStyle()
  return (
    <View style={style.list}>
      <CarouselSkeletonItem />
      <CarouselSkeletonItem />
      <CarouselSkeletonItem />
    </View>
  )
})

const useStyle = makeStyle(dimensions => {
  const banner = getBannerWidth(dimensions)
  // The banner's width includes the gap. On a phone 400 wide it is 340: a box of 320 by 170 after
  // a margin of 20.
  return {
    item: {
      width: banner - 20,
      height: banner / 2,
      marginLeft: 20,
      borderRadius: 20,
      overflow: 'hidden',
      backgroundColor: COLORS.secondary_50,
    },
    list: { flexDirection: 'row', marginVertical: dimensions.responsiveSize(8) },
  }
})
