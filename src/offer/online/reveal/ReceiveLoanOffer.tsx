import { useRoute } from '@react-navigation/native'
import { useEffect, useRef, useState } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'
import OfferHandAnimation from '@/assets/animations/OfferHandAnimation.json'
import OfferSlashPhoneAnimation from '@/assets/animations/OfferSlashPhoneAnimation.json'
import OfferSlashTabletAnimation from '@/assets/animations/OfferSlashTabletAnimation.json'
import { parseOrUndefined } from '@/core/shapes'
import { store, useAppSelector } from '@/core/store'
import { useTexts } from '@/i18n/translator'
import { completeOffer } from '@/offer/online/offerShapes'
import {
  getLoanOfferResult,
  loanOfferResultSelector,
  openingSelector,
  stlApplicationSelector,
} from '@/offer/online/stlSlice'
import { clipWithoutScrolling } from '@/platform/clipWithoutScrolling'
import { CloseButtonWithBorder } from '@/ui/buttons/CloseButton'
import { COLORS } from '@/ui/colors'
import { makeStyle, useDimensions } from '@/ui/dimensions'
import { FocusedStatusBar } from '@/ui/FocusedStatusBar'
import { ScrollContainer } from '@/ui/frame/ScrollContainer'
import { Lottie, type LottieHandle } from '@/ui/Lottie'
import { useInitialFocus } from '@/ui/stack/PageFocus'
import { Text } from '@/ui/Text'
import { useReducedMotion } from '@/ui/useReducedMotion'
import { ChangeRequestButton } from './ChangeRequestButton'
import { OfferDetail } from './OfferDetail'
import { AnimatedRedCard, AnimatedRipple, AnimatedWhiteCard, SkyBackground, useOfferScreenSize } from './scenery'
import { useEntranceAnimation } from './useEntranceAnimation'

const SLASH_MS = 2800
const HAND_DELAY_MS = 1550

/** Shows the loan offer, with an animation. The customer can accept the offer or request a change. */
export function ReceiveLoanOffer() {
  const style = useStyle()
  const t = useTexts('loanOffer')
  const { isTablet } = useDimensions()
  const size = useOfferScreenSize()
  const { onPressRightBtn } = (useRoute().params ?? {}) as { onPressRightBtn?: () => void }
  const { offer, retry } = useOffer()
  const { slash, hand } = useOfferAnimations()
  const opacity = useEntranceAnimation({ delay: 1500, duration: 500 })
  return (
    <ScrollContainer fullHeight hideTop hideRipple disableScrollIntoView contentContainerStyle={[style.page, size]}>
      <FocusedStatusBar light={false} />
      <SkyBackground />
      <AnimatedRipple />
      <AnimatedRedCard />
      <Animated.View style={[style.content, { opacity }]}>
        <SafeAreaView edges={['top']}>
          <CloseButtonWithBorder edges={[]} style={style.close} onPress={onPressRightBtn} />
          <Text
            {...useInitialFocus()}
            role="heading"
            variant="extra-bold"
            size={21}
            align="center"
            uppercase
            color={COLORS.loan_offer_title}
            style={style.heading}
          >
            {t('heres_your_offer')}
          </Text>
          <View style={style.offer}>
            <AnimatedWhiteCard>
              <View aria-hidden style={style.hand}>
                <Lottie ref={hand} source={OfferHandAnimation} progress={1} loop={false} style={style.film} />
              </View>
              <OfferDetail detail={offer} onRetry={retry} />
            </AnimatedWhiteCard>
          </View>
        </SafeAreaView>
      </Animated.View>
      <View aria-hidden style={style.slash}>
        <Lottie
          ref={slash}
          source={isTablet ? OfferSlashTabletAnimation : OfferSlashPhoneAnimation}
          progress={1}
          loop={false}
          duration={SLASH_MS}
          style={size}
        />
      </View>
      <Animated.View style={[style.change, { opacity }]}>
        <ChangeRequestButton disabled={!offer} />
      </Animated.View>
    </ScrollContainer>
  )
}

/** Plays the animations `slash` and `hand` once, unless the user prefers reduced motion. Returns their refs. */
function useOfferAnimations() {
  const slash = useRef<LottieHandle>(null)
  const hand = useRef<LottieHandle>(null)
  const isStill = useReducedMotion()
  const wasStill = useRef(isStill)
  useEffect(() => {
    if (wasStill.current) return
    slash.current?.play()
    const later = setTimeout(() => hand.current?.play(), HAND_DELAY_MS)
    return () => clearTimeout(later)
  }, [])
  return { slash, hand }
}

/**
 * Returns the offer of the open loan. Requests it, unless the store already has it. If the request fails, also returns
 * `retry`.
 */
function useOffer() {
  const offer = parseOrUndefined(completeOffer, useAppSelector(loanOfferResultSelector))
  const opening = useAppSelector(openingSelector)
  const [failed, setFailed] = useState<object>()

  function fetchOffer() {
    setFailed(undefined)
    const detail = stlApplicationSelector(store.getState())
    store.dispatch(getLoanOfferResult({ detail, mustBeComplete: true, failureCallback: () => setFailed(opening) }))
  }
  const onArrival = useRef(offer ? undefined : fetchOffer)
  useEffect(() => {
    onArrival.current?.()
    onArrival.current = undefined
  }, [])

  return { offer, retry: !offer && failed === opening ? fetchOffer : undefined }
}

const useStyle = makeStyle(({ responsiveSize, height }) => ({
  /** The red card is higher than the screen. In browsers the screen must not scroll down to its end. */
  page: clipWithoutScrolling,
  content: { ...StyleSheet.absoluteFill, zIndex: 30 },
  close: {
    position: 'relative',
    top: responsiveSize(10),
    alignSelf: 'flex-end',
  },
  // The design fills a height of 667 points. On taller phones the heading moves down by a third of the rest.
  heading: { marginTop: Math.max(0, (height - responsiveSize(667)) / 3) },
  offer: { marginTop: responsiveSize(100), paddingHorizontal: responsiveSize(20) },
  hand: {
    position: 'absolute',
    top: -responsiveSize(190),
    left: 0,
    right: 0,
    alignItems: 'center',
    pointerEvents: 'none',
  },
  film: { width: responsiveSize(500), height: responsiveSize(250) },
  slash: { ...StyleSheet.absoluteFill, zIndex: 35, pointerEvents: 'none' },
  change: { position: 'absolute', left: 0, right: 0, bottom: 0, zIndex: 50 },
}))
