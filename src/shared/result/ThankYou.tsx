import { useNavigation, useRoute, type NavigationProp, type ParamListBase } from '@react-navigation/native'
import { useEffect, useRef, type ReactNode, type Ref } from 'react'
import { Animated, View, type ScrollView, type ScrollViewProps } from 'react-native'
import { resetIdvSession, updateIamSmartTrxId } from '@/application/idvSlice'
import SpeedLineAnimation from '@/assets/animations/SpeedLineAnimation.json'
import SubmitAnimation from '@/assets/animations/SubmitAnimation.json'
import { store } from '@/core/store'
import { FooterFrame } from '@/forms/kit/FooterFrame'
import { resetForms } from '@/forms/formStore'
import { useNativeDriver } from '@/platform/nativeDriver'
import { backToHomeScreen } from '@/shared/flow/backToHome'
import { clearAccountForms, getFlowOfRoute, FLOWS } from '@/shared/flow/flows'
import { Button } from '@/ui/buttons/Button'
import { COLORS } from '@/ui/colors'
import { makeStyle, useDimensions } from '@/ui/dimensions'
import { ScrollContainer } from '@/ui/frame/ScrollContainer'
import { Lottie } from '@/ui/Lottie'
import { Text } from '@/ui/Text'
import { useInitialFocus } from '@/ui/stack/PageFocus'
import { useReducedMotion } from '@/ui/useReducedMotion'
import { RefNoSection } from './RefNoSection'

type ThankYouProps = Pick<ScrollViewProps, 'onScroll' | 'onLayout' | 'onContentSizeChange'> & {
  headText?: string
  /** Replaces the default animation. */
  Icon?: ReactNode
  /** Shows `topText` and `midText`. */
  mainText?: boolean
  topText?: string
  midText?: string
  referenceNumber?: string
  /** The label of the reference number. */
  yourReference?: string
  showReferenceNoBackground?: boolean
  hotline?: string
  children?: ReactNode
  buttonLabel?: string
  /** Called when the button is pressed. By default the button ends the flow and opens the home screen. */
  onPressButton?: () => void
  /**
   * Replaces the button. It needs `commits` too, so that it isn't pressed before the screen can have been read: the
   * screen can't be opened again.
   */
  CustomButton?: ReactNode
  paddingForTablet?: boolean
  showSpeedLine?: boolean
  /** Called with the height of the part above `children`, in points. */
  layoutCallback?: (height: number) => void
  /** The scroll view. */
  ref?: Ref<ScrollView>
}

const ENTRY = { delay: 300, slide: 300, fade: 600, hotlineOffset: 600 }

/**
 * Shows the last screen of a flow: thanks, and a reference number if there is one. Clears the forms of the flow, or
 * those of the account area if the screen belongs to no flow. After an application, also clears the session of the
 * identity check.
 */
export function ThankYou({
  headText,
  Icon,
  mainText = false,
  topText,
  midText,
  referenceNumber,
  yourReference,
  showReferenceNoBackground = true,
  hotline,
  children,
  buttonLabel = '',
  onPressButton,
  CustomButton,
  paddingForTablet = false,
  showSpeedLine = true,
  layoutCallback,
  ...scrolling
}: ThankYouProps) {
  const style = useStyle()
  const { windowWidth, height } = useDimensions()
  const navigation = useNavigation<NavigationProp<ParamListBase>>()
  const { key } = useRoute()
  const { slide, fade } = useEntry()

  useEffect(() => {
    const flow = getFlowOfRoute(key)
    if (flow === FLOWS.application) {
      store.dispatch(resetIdvSession())
      store.dispatch(updateIamSmartTrxId(undefined))
    }
    if (flow) resetForms(flow.forms ?? [])
    else clearAccountForms()
  }, [key])

  const slideFrom = (offset: number) => ({
    transform: [{ translateX: slide.interpolate({ inputRange: [0, 1], outputRange: [offset, 0] }) }],
  })
  const texts = [headText, mainText && topText, mainText && midText]
  const first = texts.findIndex(Boolean)
  const initialFocus = useInitialFocus()
  const [head, top, middle] = texts.map((text, index) =>
    text ? (
      <Animated.View style={slideFrom(windowWidth)}>
        <Text
          {...(index === first && initialFocus)}
          role={index === first ? 'heading' : undefined}
          variant="bold"
          align="center"
          size={index === 2 ? 14 : index ? 16 : 20}
        >
          {text}
        </Text>
      </Animated.View>
    ) : null,
  )
  return (
    <ScrollContainer
      {...scrolling}
      paddingForTablet={paddingForTablet}
      scrollEventThrottle={16}
      footer={
        <FooterFrame style={!CustomButton && style.footer}>
          {CustomButton ?? (
            <Button commits label={buttonLabel} onPress={onPressButton ?? (() => backToHomeScreen(navigation))} />
          )}
        </FooterFrame>
      }
    >
      <View
        style={[style.main, !children && { minHeight: (height * 2) / 3 }]}
        onLayout={({ nativeEvent }) => layoutCallback?.(nativeEvent.layout.height)}
      >
        {showSpeedLine && (
          <View aria-hidden style={style.lines}>
            <Lottie
              source={SpeedLineAnimation}
              resizeMode="cover"
              style={{ width: windowWidth, height: (height * 2) / 3 }}
            />
          </View>
        )}
        {head}
        {Icon ?? <Lottie source={SubmitAnimation} loop={false} style={style.icon} />}
        {top}
        {middle}
        {!!referenceNumber && (
          <Animated.View style={{ opacity: fade }}>
            <RefNoSection
              referenceNumber={referenceNumber}
              desc={yourReference}
              showBackground={showReferenceNoBackground}
            />
          </Animated.View>
        )}
        {!!hotline && (
          <Animated.View style={slideFrom(ENTRY.hotlineOffset)}>
            <Text size={12} color={COLORS.gray_700} align="center">
              {hotline}
            </Text>
          </Animated.View>
        )}
      </View>
      {children}
    </ScrollContainer>
  )
}

/**
 * Returns animated values from 0 to 1: `slide` for texts that move in from the right, and `fade` for the reference
 * number.
 */
function useEntry() {
  const values = useRef({ slide: new Animated.Value(0), fade: new Animated.Value(0) }).current
  const isStill = useReducedMotion()
  useEffect(() => {
    const go = (value: Animated.Value, duration: number) =>
      Animated.timing(value, { toValue: 1, duration: isStill ? 0 : duration, useNativeDriver })
    const entry = Animated.sequence([
      Animated.delay(isStill ? 0 : ENTRY.delay),
      Animated.parallel([go(values.slide, ENTRY.slide), go(values.fade, ENTRY.fade)]),
    ])
    entry.start()
    return () => entry.stop()
  }, [values, isStill])
  return values
}

const useStyle = makeStyle(({ isTablet, formWidth, windowWidth, responsiveSize, height }) => ({
  main: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: 16,
    ...(isTablet ? { width: formWidth, alignSelf: 'center' } : { paddingHorizontal: 25 }),
  },
  lines: {
    position: 'absolute',
    top: 0,
    alignSelf: 'center',
    width: windowWidth,
    height: height / 2,
    overflow: 'hidden',
  },
  icon: { width: responsiveSize(180), height: responsiveSize(180) },
  footer: {
    paddingHorizontal: isTablet ? 0 : 20,
    paddingBottom: 20,
    paddingTop: 12,
    ...(isTablet && { width: formWidth, alignSelf: 'center' }),
  },
}))
