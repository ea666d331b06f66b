import { useCallback, useEffect, useRef, useState, type ComponentRef } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { isSplashAnimationFinished } from '@/app/appSlice'
import AppLaunchAnimation from '@/assets/animations/AppLaunchAnimation.json'
import LoadingArmBarAnimation from '@/assets/animations/LoadingArmBarAnimation.json'
import SplashProgressBarAnimation from '@/assets/animations/SplashProgressBarAnimation.json'
import { SplashBackground } from '@/assets/pictures/SplashBackground'
import { TallyraWordmark } from '@/assets/pictures/TallyraWordmark'
import { languageJsonSelector, loadingProgressSelector } from '@/core/content/cmsSlice'
import { store, useAppSelector } from '@/core/store'
import { useTexts } from '@/i18n/translator'
import { appState } from '@/platform/appState'
import { useNativeDriver } from '@/platform/nativeDriver'
import { COLORS } from '../colors'
import { makeStyle } from '../dimensions'
import { Lottie } from '../Lottie'
import { useModalFocus } from '../popups/modalFocus'
import { Text } from '../Text'

type SplashProps = {
  /** The content is there and the link that opened the app has been handled. */
  isLoaded: boolean
  isMaintenance: boolean
}

const animate = (value: Animated.Value, toValue: number, duration: number) =>
  Animated.timing(value, { toValue, duration, useNativeDriver })

/** Covers the app from its first frame until it can be used. */
export function Splash({ isLoaded, isMaintenance }: SplashProps) {
  const style = useStyle()
  const { isHidden, opacity, fadeOut } = useFadeOut(isLoaded)
  const { progress, launchOpacity, launches } = useLaunch(isMaintenance)
  const layer = useModalFocus({ isOpen: !isHidden, level: 'splash' })

  const loadingProgress = useAppSelector(loadingProgressSelector)
  useEffect(() => {
    if (loadingProgress < 100 || !isLoaded || isMaintenance) return
    const timer = setTimeout(fadeOut, 300)
    return () => clearTimeout(timer)
  }, [loadingProgress, isLoaded, isMaintenance, fadeOut])

  if (isHidden) return null
  return (
    <Animated.View ref={layer} style={[StyleSheet.absoluteFill, style.page, { opacity }]}>
      <View style={[StyleSheet.absoluteFill, style.ground]}>
        <SplashBackground width="100%" height="100%" style={StyleSheet.absoluteFill} />
        <View>
          <TallyraWordmark {...style.wordmark} />
        </View>
      </View>
      <View style={style.footer}>
        {launches > 0 && !isMaintenance ? (
          <LoopingBar launches={launches} isLoaded={isLoaded} onEnd={fadeOut} />
        ) : (
          <Lottie source={LoadingArmBarAnimation} progress={0} renderMode="HARDWARE" style={style.bar} />
        )}
        <Footnotes />
      </View>
      <Animated.View style={[StyleSheet.absoluteFill, style.launchGround, { opacity: launchOpacity }]}>
        <Lottie
          source={AppLaunchAnimation}
          progress={progress}
          autoPlay={false}
          loop={false}
          resizeMode="cover"
          renderMode="HARDWARE"
          style={style.launch}
        />
      </Animated.View>
    </Animated.View>
  )
}

/** The fade begins only when the app can be used. */
function useFadeOut(isLoaded: boolean) {
  const [isHidden, setHidden] = useState(false)
  const [opacity] = useState(() => new Animated.Value(1))
  const fadeOut = useCallback(() => {
    if (!isLoaded) return
    animate(opacity, 0, 500).start(({ finished }) => {
      store.dispatch(isSplashAnimationFinished(true))
      if (finished) setHidden(true)
    })
  }, [isLoaded, opacity])
  return { isHidden, opacity, fadeOut }
}

/** Plays the launch at the start, and again whenever a maintenance ends. Counts the launches that came to their end. */
function useLaunch(isMaintenance: boolean) {
  const [progress] = useState(() => new Animated.Value(0))
  const [launchOpacity] = useState(() => new Animated.Value(1))
  const [launches, setLaunches] = useState(0)
  useEffect(() => {
    if (isMaintenance) return
    Animated.sequence([
      animate(progress, 0.5, 1500),
      animate(progress, 0.88, 1000),
      animate(launchOpacity, 0, 1000),
    ]).start(({ finished }) => finished && setLaunches(count => count + 1))
  }, [isMaintenance, progress, launchOpacity])
  return { progress, launchOpacity, launches }
}

type LoopingBarProps = { launches: number; isLoaded: boolean; onEnd: () => void }

/** Loops until the app is loaded, then ends its cycle. It starts with the end of each launch. */
function LoopingBar({ launches, isLoaded, onEnd }: LoopingBarProps) {
  const style = useStyle()
  const bar = useRef<ComponentRef<typeof Lottie>>(null)
  useEffect(() => {
    bar.current?.play()
  }, [launches])
  useEffect(() => appState.onChange(phase => phase === 'active' && bar.current?.play()), [])
  return (
    <Lottie
      ref={bar}
      source={SplashProgressBarAnimation}
      autoPlay={false}
      loop={!isLoaded}
      renderMode="HARDWARE"
      style={style.bar}
      onAnimationFinish={onEnd}
    />
  )
}

/** What the law wants said. The content service may have newer words. */
function Footnotes() {
  const style = useStyle()
  const t = useTexts()
  const { bottom } = useSafeAreaInsets()
  const content: Partial<Record<string, string | null>> = useAppSelector(languageJsonSelector)
  const lines = [
    content.INFORMATION_DISCLAIMER ?? t('splash.disclaimer'),
    t('splash.enquiry'),
    t('splash.copyright', { currentYear: String(new Date().getFullYear()) }),
    content.INFORMATION_MONEY_LENDER ?? t('splash.licence_no'),
  ]
  return (
    <View style={[style.footnotes, { paddingBottom: bottom }]}>
      {lines.map((line, index) => (
        <Text key={index} size={9} color={COLORS.gray_500}>{line}</Text>
      ))}
    </View>
  )
}

const useStyle = makeStyle(({ width, height, formWidth, responsiveSize }) => ({
  page: { backgroundColor: COLORS.white },
  ground: { alignItems: 'center', justifyContent: 'center', backgroundColor: COLORS.primary_50 },
  wordmark: { width: responsiveSize(200), height: responsiveSize(80) },
  footer: { position: 'absolute', bottom: 0, left: 0, right: 0 },
  bar: { width: formWidth, height: 80, alignSelf: 'center' },
  footnotes: { marginHorizontal: 20, marginBottom: 16 },
  /** Until the animation is there. */
  launchGround: { backgroundColor: COLORS.primary_50 },
  launch: { width, height },
}))
