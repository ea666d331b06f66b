import { useCallback, useEffect, useRef, useState, type ComponentRef } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { isSplashAnimationFinished } from '@/core/appSlice'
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
import { FadingView } from '../FadingView'
import { Lottie } from '../Lottie'
import { useFocusTrap } from '../popups/focusTrap'
import { Text } from '../Text'

type SplashProps = {
  /** The content is loaded, and the link that opened the app has been handled. */
  isLoaded: boolean
  isMaintenance: boolean
}

/** Covers the app from its first frame until it is loaded and any maintenance is over. */
export function Splash({ isLoaded, isMaintenance }: SplashProps) {
  const style = useStyle()
  const { progress, isOpening, launches } = useLaunch(isMaintenance)
  const [stage, setStage] = useState<'up' | 'fading' | 'gone'>('up')
  const layer = useFocusTrap({ isOpen: stage === 'up', level: 'splash' })

  /** Starts to fade once the app is loaded. From then on the app takes touches. */
  const fadeOut = useCallback(() => {
    if (isLoaded) setStage(now => (now === 'up' ? 'fading' : now))
  }, [isLoaded])
  function hide() {
    store.dispatch(isSplashAnimationFinished(true))
    setStage('gone')
  }

  const isComplete = useAppSelector(loadingProgressSelector) >= 100
  useEffect(() => {
    if (!isComplete || !isLoaded || isMaintenance) return
    const timer = setTimeout(fadeOut, 300)
    return () => clearTimeout(timer)
  }, [isComplete, isLoaded, isMaintenance, fadeOut])

  if (stage === 'gone') return null
  return (
    <FadingView
      ref={layer}
      isFading={stage === 'fading'}
      duration={500}
      onGone={hide}
      style={[StyleSheet.absoluteFill, style.page]}
    >
      {isOpening && (
        <>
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
        </>
      )}
      <FadingView isFading={isOpening} duration={OPENING_MS} style={[StyleSheet.absoluteFill, style.launchGround]}>
        <Lottie
          source={AppLaunchAnimation}
          progress={progress}
          autoPlay={false}
          loop={false}
          resizeMode="cover"
          renderMode="HARDWARE"
          style={style.launch}
        />
      </FadingView>
    </FadingView>
  )
}

const OPENING_MS = 1000

/**
 * Plays the launch animation when the app starts, and again after each maintenance. At its end `isOpening` turns true,
 * and the splash screen's content appears behind it. Usually the app is loaded before that. `launches` counts the
 * animations that have ended.
 */
function useLaunch(isMaintenance: boolean) {
  const [progress] = useState(() => new Animated.Value(0))
  const [isOpening, setOpening] = useState(false)
  const [launches, setLaunches] = useState(0)
  useEffect(() => {
    if (isMaintenance) return
    const playTo = (toValue: number, duration: number) =>
      Animated.timing(progress, { toValue, duration, useNativeDriver })
    Animated.sequence([playTo(0.5, 1500), playTo(0.88, 1000)]).start(({ finished }) => {
      if (!finished) return
      setOpening(true)
      setTimeout(() => setLaunches(count => count + 1), OPENING_MS)
    })
  }, [isMaintenance, progress])
  return { progress, isOpening, launches }
}

type LoopingBarProps = { launches: number; isLoaded: boolean; onEnd: () => void }

/**
 * Shows a progress bar that loops until the app is loaded, and calls `onEnd` at the end of that cycle. It starts again
 * after each launch animation.
 */
function LoopingBar({ launches, isLoaded, onEnd }: LoopingBarProps) {
  const style = useStyle()
  const bar = useRef<ComponentRef<typeof Lottie>>(null)
  useEffect(() => {
    bar.current?.play()
  }, [launches])
  useEffect(() => appState.onChange(phase => phase === 'active' && bar.current?.play()), [])
  /**
   * If animations are turned off, Android reports the end at once and never again. So the end is remembered until the
   * app is loaded.
   */
  const [hasEnded, setEnded] = useState(false)
  useEffect(() => {
    if (isLoaded && hasEnded) onEnd()
  }, [isLoaded, hasEnded, onEnd])
  return (
    <Lottie
      ref={bar}
      source={SplashProgressBarAnimation}
      autoPlay={false}
      loop={!isLoaded}
      renderMode="HARDWARE"
      style={style.bar}
      onAnimationFinish={() => setEnded(true)}
    />
  )
}

/** Shows the legal notices. The lender's content may contain newer texts than the app. */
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
        <Text key={index} size={9} color={COLORS.gray_500}>
          {line}
        </Text>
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
  /** Visible until the animation has loaded. */
  launchGround: { backgroundColor: COLORS.primary_50 },
  launch: { width, height },
}))
