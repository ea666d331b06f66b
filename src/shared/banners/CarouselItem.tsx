import { memo, useCallback, useState } from 'react'
import { Image, StyleSheet, View } from 'react-native'
import type { CarouselItem as Banner } from '@/core/content/cmsSlice'
import { isFocusVisible } from '@/platform/mouseAndKeyboard'
import { COLORS } from '@/ui/colors'
import { makeStyle } from '@/ui/dimensions'
import { Pressable } from '@/ui/press/Pressable'
import { getBannerWidth } from './getBannerWidth'
import { CarouselSkeletonItem } from './CarouselSkeleton'

type CarouselItemProps = {
  item: Banner
  isSingleItem: boolean
  index: number
  /** Read by screen readers in place of the image. */
  label: string
  onPress: (key: string) => void
  /** Called when the keyboard focus reaches the banner, with its index, and without one when the focus leaves it. */
  onReach: (index?: number) => void
}

/** Shows one banner of a carousel. */
export const CarouselItem = memo(function CarouselItem({
  item,
  isSingleItem,
  index,
  label,
  onPress,
  onReach,
}: CarouselItemProps) {
  const style = useStyle()
  const [isLoading, setLoading] = useState(true)
  // Stable callbacks: in browsers the image loads again when one of them changes.
  const begin = useCallback(() => setLoading(true), [])
  const end = useCallback(() => setLoading(false), [])
  const [isReached, setReached] = useState(false)
  const reach = (isHere: boolean) => {
    setReached(isHere)
    onReach(isHere ? index : undefined)
  }
  return (
    <Pressable
      role="button"
      aria-label={label}
      onPress={() => onPress(item.key)}
      onFocus={event => isFocusVisible(event) && reach(true)}
      onBlur={() => reach(false)}
      style={[style.tile, isSingleItem && style.single]}
    >
      <Image
        source={{ uri: item.src, cache: 'force-cache' }}
        resizeMode="cover"
        style={StyleSheet.absoluteFill}
        onLoadStart={begin}
        onLoadEnd={end}
      />
      {isLoading && <CarouselSkeletonItem style={style.skeleton} />}
      {isReached && <View style={style.ring} />}
    </Pressable>
  )
})

const useStyle = makeStyle(dimensions => ({
  tile: {
    height: getBannerWidth(dimensions) / 2,
    marginLeft: 20,
    borderRadius: 20,
    overflow: 'hidden',
  },
  single: { height: getBannerWidth(dimensions, true) / 2 },
  /** Drawn here, because the browser's own focus ring would lie under the image. */
  ring: { ...StyleSheet.absoluteFill, borderWidth: 4, borderRadius: 20, borderColor: COLORS.gray_900 },
  skeleton: { ...StyleSheet.absoluteFill, width: '100%', height: '100%', marginLeft: 0 },
}))
