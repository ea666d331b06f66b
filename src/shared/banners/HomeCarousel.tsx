/*
 * Puts the banners into a looping carousel under an optional heading. The data hook supplies the
 * banners, their labels and the press handler, while the component chooses between nothing,
 * placeholders and the carousel. Keyboard focus on a banner reports back here, and the carousel
 * then holds still until the focus leaves.
 */
import { memo, useCallback, useRef } from 'react'
import { View, type StyleProp, type ViewStyle } from 'react-native'
import { useTexts } from '@/i18n/translator'
import { Carousel, type CarouselHandle } from '@/ui/Carousel'
import { makeStyle } from '@/ui/dimensions'
import { Text } from '@/ui/Text'
import { getBannerWidth } from './getBannerWidth'
import { CarouselItem } from './CarouselItem'
import { CarouselSkeletonList } from './CarouselSkeleton'
import { useCarouselData } from './useCarouselData'

type HomeCarouselProps = {
  showHeading?: boolean
  /** Shows the banners for repayments instead of those for the home screen. */
  isRepaymentScreen?: boolean
  /**
   * Shows nothing while there are no banners. With `false` the heading shows, and placeholders while the home screen's
   * banners load.
   */
  hideIfEmpty?: boolean
  containerStyle?: StyleProp<ViewStyle>
}

/** Shows the lender's banners in a carousel that moves by itself. */
export const HomeCarousel = memo(function HomeCarousel({
  showHeading = true,
  isRepaymentScreen = false,
  hideIfEmpty = true,
  containerStyle,
}: HomeCarouselProps) {
  const style = useStyle()
  const t = useTexts('swa')
  const { carouselData, isSingleItem, isLoading, onPressCarouselItem, labelOf } = useCarouselData(isRepaymentScreen)
  const carousel = useRef<CarouselHandle>(null)
  // Kept stable so that the memoized banners don't render again for it. The check is for
  // `undefined`, because index 0 is the first banner.
  const onReach = useCallback((index?: number) => {
    if (index === undefined) return carousel.current?.startAutoplay()
    // Autoplay stops before the move, or it could carry the focused banner out of view.
    carousel.current?.stopAutoplay()
    carousel.current?.snapToItem(index)
  }, [])
  const isEmpty = carouselData.length === 0
  // Comes after the hooks, so the banners are still requested while nothing shows, and the
  // carousel appears once they arrive.
  if (isEmpty && hideIfEmpty) return null
  // If loading ends without banners, or on the repayment screen, an empty list leaves just the
  // heading.
  return (
    <View style={[style.box, containerStyle]}>
      {showHeading && (
        <Text role="heading" variant="extra-bold" size={16} uppercase style={style.heading}>
          {t('whats_new')}
        </Text>
      )}
      {isEmpty ? (
        isLoading && !isRepaymentScreen && <CarouselSkeletonList />
      ) : (
        <Carousel
          ref={carousel}
          data={carouselData}
          renderItem={({ item, index }) => (
            <CarouselItem
              item={item}
              isSingleItem={isSingleItem}
              index={index}
              label={labelOf(item.key, index)}
              onPress={onPressCarouselItem}
              onReach={onReach}
            />
          )}
          activeSlideAlignment="start"
          sliderWidth={style.slider.width}
          itemWidth={(isSingleItem ? style.single : style.item).width}
          loop
          enableMomentum
          containerCustomStyle={style.slider}
        />
      )}
    </View>
  )
})

/**
 * On a phone 400 wide an item takes 340, so the next banner shows at the edge. A lone banner takes
 * 360.
 */
const useStyle = makeStyle(dimensions => ({
  box: { flexGrow: 0.85, flexShrink: 1, flexBasis: 0 },
  heading: { paddingHorizontal: 20 },
  slider: { width: dimensions.width, marginVertical: dimensions.responsiveSize(8) },
  item: { width: getBannerWidth(dimensions) },
  single: { width: getBannerWidth(dimensions, true) },
}))
