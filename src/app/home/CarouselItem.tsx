import { memo, useState } from 'react'
import { Image, Pressable, StyleSheet } from 'react-native'
import type { CarouselItem as Banner } from '@/core/content/cmsSlice'
import { makeStyle } from '@/ui/dimensions'
import { CarouselSkeletonItem } from './CarouselSkeleton'

type CarouselItemProps = {
  item: Banner
  isSingleItem: boolean
  /** What a screen reader says in place of the picture. */
  label: string
  onPress: (key: string) => void
}

/** One banner. */
export const CarouselItem = memo(function CarouselItem({ item, isSingleItem, label, onPress }: CarouselItemProps) {
  const style = useStyle()
  const [isLoading, setLoading] = useState(true)
  return (
    <Pressable
      role="button"
      aria-label={label}
      onPress={() => onPress(item.key)}
      style={[style.tile, isSingleItem && style.single]}
    >
      <Image
        source={{ uri: item.src, cache: 'force-cache' }}
        resizeMode="cover"
        style={StyleSheet.absoluteFill}
        onLoadStart={() => setLoading(true)}
        onLoadEnd={() => setLoading(false)}
      />
      {isLoading && <CarouselSkeletonItem style={style.skeleton} />}
    </Pressable>
  )
})

const useStyle = makeStyle(({ width, isTablet }) => ({
  tile: {
    height: Math.round(width * (isTablet ? 0.6 : 0.85)) / 2,
    marginLeft: 20,
    borderRadius: 20,
    overflow: 'hidden',
  },
  single: { height: Math.round(width * 0.9) / 2 },
  skeleton: { ...StyleSheet.absoluteFill, width: '100%', height: '100%', marginLeft: 0 },
}))
