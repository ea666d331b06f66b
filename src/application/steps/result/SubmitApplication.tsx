/*
 * Sends the application on mounting and shows an animation until the outcome is known. The effect
 * hands two callbacks to sendCompleteApplication, one for each outcome, and both leave this
 * screen. If the store already holds a reference number, nothing is sent and the result appears at
 * once. The sheet's movement is separate from this: it follows the focus of the screen, not the
 * progress of sending.
 */
import { useIsFocused, useNavigation, type NavigationProp, type ParamListBase } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { formResponseSelector } from '@/application/idvSlice'
import LoadingDotsAnimation from '@/assets/animations/LoadingDotsAnimation.json'
import SubmittingAnimation from '@/assets/animations/SubmittingAnimation.json'
import SubmittingRippleAnimation from '@/assets/animations/SubmittingRippleAnimation.json'
import { RoundedTop } from '@/assets/pictures/RoundedTop'
import { closeScreen, replaceIfOpen } from '@/core/navigation'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { useTexts } from '@/i18n/translator'
import { useNativeDriver } from '@/platform/nativeDriver'
import { clipWithoutScrolling } from '@/platform/clipWithoutScrolling'
import { COLORS } from '@/ui/colors'
import { makeStyle, useDimensions } from '@/ui/dimensions'
import { Lottie } from '@/ui/Lottie'
import { useInitialFocus } from '@/ui/stack/PageFocus'
import { Text } from '@/ui/Text'
import { sendCompleteApplication } from '../preview/submitApplication'

/** Submits the application as soon as it opens. Then shows the result or, after a failure, the preview. */
export function SubmitApplication() {
  const t = useTexts('swa')
  const style = useStyle()
  const { responsiveSize } = useDimensions()
  const navigation = useNavigation<NavigationProp<ParamListBase>>()
  const top = useSheetTop()

  // Sending belongs in an effect that depends on navigation alone, so that ordinary renders, such
  // as those after a change of size or focus, don't send the application again.
  useEffect(() => {
    const showResult = () => replaceIfOpen(ROUTES.SubmitApplication, ROUTES.LoanApplThankYou)
    function showPreview() {
      // The routes are looked up when sending fails, not when the screen opens. If a Preview is
      // among them, closing this screen is enough, and replacing it would put a second Preview on
      // the stack. Otherwise this screen is replaced by one.
      const isOverPreview = navigation.getState().routes.some(({ name }) => name === ROUTES.Preview)
      if (isOverPreview) closeScreen(ROUTES.SubmitApplication)
      else replaceIfOpen(ROUTES.SubmitApplication, ROUTES.Preview)
    }
    // A reference number means that the application has already been answered, so mounting this
    // screen again doesn't submit it twice. The store is read directly, because a subscription
    // would make the effect depend on a value that changes through the sending itself.
    if (formResponseSelector(store.getState())?.referenceNumber) showResult()
    else sendCompleteApplication({ stepName: ROUTES.SubmitApplication, onSent: showResult, onFailed: showPreview })
  }, [navigation])

  // The layers overlap and are painted in this order: the sheet at the back, then the ripple, the
  // plane and the words.
  return (
    <View style={style.page}>
      <Animated.View style={[style.sheet, { transform: [{ translateY: top }] }]}>
        <RoundedTop width="100%" height={responsiveSize(30)} />
        <View style={style.panel} />
      </Animated.View>
      <View style={style.middle}>
        <Lottie source={SubmittingRippleAnimation} style={style.ripple} />
      </View>
      <View style={style.middle}>
        <Lottie source={SubmittingAnimation} style={style.plane} />
      </View>
      <View role="status" style={style.words}>
        <Text {...useInitialFocus()} role="heading" variant="bold" size={16} align="center">
          {t('submitting')}
        </Text>
        <Text size={12} align="center" color={COLORS.gray_600}>
          {t('stay')}
        </Text>
        <Lottie source={LoadingDotsAnimation} style={style.dots} />
      </View>
    </View>
  )
}

/**
 * Returns the animated top edge of the white sheet. It moves down while the screen has focus, and up when another one
 * opens.
 */
function useSheetTop() {
  const { height, HEADER_HEIGHT } = useDimensions()
  const isFocused = useIsFocused()
  // Kept in state so that every render uses the same animated value; a new one would put the sheet
  // back to its start.
  const [position] = useState(() => new Animated.Value(0))
  useEffect(() => {
    // Starts from wherever the value is at that moment, so a change of focus halfway turns the
    // movement round without a jump.
    Animated.timing(position, { toValue: isFocused ? 1 : 0, duration: 700, useNativeDriver }).start()
  }, [position, isFocused])
  // Maps 0 to the header's height and 1 to the lower position. With a height of 880, the lower
  // position is 880 - 400 = 480, which leaves the lowest 400 for the white sheet.
  return position.interpolate({ inputRange: [0, 1], outputRange: [HEADER_HEIGHT, height - height / 2.2] })
}

/**
 * The sheet keeps the full height while it is shifted down, so it reaches past the bottom of the
 * page, which has to clip it. The panel's margin of -1 lets it overlap the rounded top, so that no
 * gap shows between the two.
 */
const useStyle = makeStyle(({ height, responsiveSize, verticalScale }) => ({
  page: { flex: 1, ...clipWithoutScrolling, backgroundColor: COLORS.primary },
  sheet: { ...StyleSheet.absoluteFill, height },
  panel: { flex: 1, marginTop: -1, backgroundColor: COLORS.white },
  middle: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  ripple: { width: verticalScale(320), height: verticalScale(320) },
  plane: { width: verticalScale(250), height: verticalScale(250) },
  words: { position: 'absolute', bottom: '10%', left: 20, right: 20, alignItems: 'center' },
  dots: { width: responsiveSize(80), height: responsiveSize(40), marginTop: 24 },
}))
