import { useRoute, type RouteProp } from '@react-navigation/native'
import { useRef, useState } from 'react'
import { PanResponder, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import TutorialStep1Animation from '@/assets/animations/TutorialStep1Animation.json'
import TutorialStep2Animation from '@/assets/animations/TutorialStep2Animation.json'
import TutorialStep3Animation from '@/assets/animations/TutorialStep3Animation.json'
import { HomeRipple } from '@/assets/pictures/HomeRipple'
import { HomeRising } from '@/assets/pictures/HomeRising'
import { languageJsonSelector } from '@/core/content/cmsSlice'
import { navigate } from '@/core/navigation'
import { useAppSelector } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { useTexts } from '@/i18n/translator'
import { clipWithoutScrolling } from '@/platform/clipWithoutScrolling'
import { Town } from '@/shared/scenery/Town'
import { Button } from '@/ui/buttons/Button'
import { CloseButtonWithBorder } from '@/ui/buttons/CloseButton'
import { Carousel, type CarouselHandle } from '@/ui/Carousel'
import { COLORS } from '@/ui/colors'
import { makeStyle, useDimensions } from '@/ui/dimensions'
import { FocusedStatusBar } from '@/ui/FocusedStatusBar'
import { Container } from '@/ui/frame/Container'
import type { HeaderParams } from '@/ui/frame/Header'
import { LoopingView } from '@/ui/LoopingView'
import { Lottie } from '@/ui/Lottie'
import { useInitialFocus } from '@/ui/stack/PageFocus'
import { Text } from '@/ui/Text'

const SLIDES = [
  { animation: TutorialStep1Animation, title: 'tut_step1', description: 'tut_step1_desc' },
  { animation: TutorialStep2Animation, title: 'tut_step2', description: 'tut_step2_desc' },
  { animation: TutorialStep3Animation, title: 'tut_step3', description: 'tut_step3_desc' },
] as const

/** In points. A touch becomes a swipe after `DRAG`. Then each `SWIPE` changes the slide. */
const DRAG = 20
const SWIPE = 70

/** Shows the three steps of the loan application before it starts. */
export function SwiftapplyTutorial() {
  const style = useStyle()
  const t = useTexts(['swa', 'common'])
  const { params = {} } = useRoute<RouteProp<{ TutorialScreen?: HeaderParams }>>()
  const { top, bottom } = useSafeAreaInsets()
  const { width, height, responsiveSize } = useDimensions()
  const texts = useAppSelector(languageJsonSelector)
  const carousel = useRef<CarouselHandle>(null)
  const [index, setIndex] = useState(0)
  const slide = SLIDES[index] ?? SLIDES[0]
  const swipe = useSwipe(
    () => carousel.current?.snapToPrev(),
    () => carousel.current?.snapToNext(),
  )
  return (
    <Container fullHeight hideTop hideRipple style={style.page} {...swipe}>
      <FocusedStatusBar light={false} />
      <View style={[StyleSheet.absoluteFill, style.ground]}>
        <LoopingView property="translateY" from={height} to={-height} duration={1500} style={StyleSheet.absoluteFill}>
          <HomeRising width={width} height={height} />
        </LoopingView>
        <HomeRipple width={style.ripple.width} height={style.ripple.width} style={style.ripple} />
        <Town edge={height / 2} />
      </View>
      <View style={[style.heading, { marginTop: top + 60 }]}>
        <Text {...useInitialFocus()} role="heading" variant="extra-bold" size={24}>
          {t('tut_header')}
        </Text>
        <Text align="center">{t('tut_subheader')}</Text>
      </View>
      <View style={style.middle}>
        <View pointerEvents="none" aria-hidden>
          <Carousel
            ref={carousel}
            data={SLIDES}
            itemWidth={width / 2}
            swipeThreshold={50}
            enableMomentum
            scrollEnabled={false}
            inactiveSlideScale={0.7}
            inactiveSlideOpacity={0.5}
            inactiveSlideShift={width / 6}
            onSnapToItem={setIndex}
            renderItem={({ item }) => <Lottie source={item.animation} autoPlay loop style={style.picture} />}
          />
        </View>
        <View collapsable={false} aria-live="polite" style={style.step}>
          <Text variant="extra-bold" size={18} uppercase style={{ marginBottom: 5 }}>
            {t(slide.title)}
          </Text>
          <Text variant="bold" align="center">
            {t(slide.description)}
          </Text>
        </View>
      </View>
      <View style={[style.foot, { paddingBottom: bottom + 16 }]}>
        {[texts.ECO_DISCLAIMER_2, texts.ECO_DISCLAIMER_1].map((text, line) => (
          <Text key={line} size={11} align="center" color={COLORS.gray_700}>
            {text}
          </Text>
        ))}
        <Button label={t('common:BUTTON.START')} margin="m" onPress={() => navigate(ROUTES.TnC)} />
      </View>
      <View style={[style.close, { top: top + responsiveSize(25) }]}>
        <CloseButtonWithBorder edges={[]} onPress={params.onPressRightBtn} style={style.closeButton} />
      </View>
    </Container>
  )
}

/** Returns touch handlers that call `onRight` or `onLeft` each time the finger has moved by `SWIPE`. */
function useSwipe(onRight: () => void, onLeft: () => void) {
  const [{ panHandlers }] = useState(() => {
    let from = 0
    return PanResponder.create({
      onMoveShouldSetPanResponder: (_event, { dx, dy }) => Math.abs(dx) > DRAG || Math.abs(dy) > DRAG,
      onPanResponderGrant: () => void (from = 0),
      onPanResponderMove(_event, { dx }) {
        if (Math.abs(dx - from) <= SWIPE) return
        if (dx > from) onRight()
        else onLeft()
        from = dx
      },
    })
  })
  return panHandlers
}

const useStyle = makeStyle(({ width, height, isTablet, formWidth, responsiveSize, verticalScale }) => ({
  page: { backgroundColor: COLORS.transparent, ...clipWithoutScrolling },
  ground: { backgroundColor: COLORS.secondary_light, pointerEvents: 'none' },
  ripple: {
    position: 'absolute',
    top: height / 3 - verticalScale(163) / 2,
    left: (width - verticalScale(163)) / 2,
    width: verticalScale(163),
  },
  close: { position: 'absolute', right: responsiveSize(16) },
  closeButton: { position: 'relative', top: 0, right: 0 },
  heading: { alignItems: 'center', paddingHorizontal: 20, pointerEvents: 'none' },
  middle: { flex: 1, justifyContent: 'center' },
  picture: { width: width / 2, height: width / 2, maxHeight: height / 3 },
  step: { alignItems: 'center', marginTop: 12, paddingHorizontal: 20 },
  foot: { gap: 4, ...(isTablet ? { width: formWidth, alignSelf: 'center' } : { paddingHorizontal: 20 }) },
}))
