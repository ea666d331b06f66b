import { useNavigation, useRoute, type NavigationProp, type ParamListBase } from '@react-navigation/native'
import { LinearGradient } from 'expo-linear-gradient'
import { useEffect, useLayoutEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { setTutorialVideoPlayedStatus, tutorialVideoPlayedSelector } from '@/application/idvSlice'
import { PauseIcon } from '@/assets/icons/PauseIcon'
import { PlayIcon } from '@/assets/icons/PlayIcon'
import { ReplayIcon } from '@/assets/icons/ReplayIcon'
import { store, useAppSelector } from '@/core/store'
import { useLanguage, useTexts } from '@/i18n/translator'
import { Video } from '@/platform/Video'
import { isCurrentRetakeIdvFlow } from '@/shared/flow/isCurrentRetakeIdvFlow'
import { Button } from '@/ui/buttons/Button'
import { COLORS } from '@/ui/colors'
import { makeStyle, useIcons } from '@/ui/dimensions'
import type { HeaderParams } from '@/ui/frame/Header'
import { getTutorialVideo } from './tutorialVideos'
import { RoundButton } from './RoundButton'
import { useIdentityCapture } from './useIdentityCapture'
import { useTutorialVideo } from './useTutorialVideo'

type Params = HeaderParams & {
  /** The version of the identity card, by its year. Default: "2018". */
  idVersion?: string
  /** Shows the tutorial for the selfie instead of the identity card. */
  isSelfie?: boolean
  /** Opens the camera at once. */
  retake?: boolean
}

declare module '@/core/navigation' {
  interface RouteParams {
    HkidTutorial: Params | undefined
  }
}

/** Shows a video about how to photograph the identity card or take the selfie. The button opens the camera. */
export function HkidTutorial() {
  const style = useStyle()
  const t = useTexts('common')
  const { bottom } = useSafeAreaInsets()
  const { ICON_SIZE_M } = useIcons()
  const language = useLanguage()
  const { idVersion = '2018', isSelfie = false, retake = false, allowBack } = (useRoute().params ?? {}) as Params
  const { setParams } = useNavigation<NavigationProp<ParamListBase>>()

  const tutorial = useTutorialVideo(getTutorialVideo(isSelfie ? 'selfie' : 'hkid', language))
  const { secondsLeft, restart, playCount } = tutorial
  const { capture, isCapturing } = useIdentityCapture({ idVersion, isSelfie }, tutorial)

  // The header depends on the picture. From the selfie, the applicant can't go back, only quit.
  const isRetake = useAppSelector(isCurrentRetakeIdvFlow)
  useLayoutEffect(() => {
    if (allowBack === !isSelfie) return
    setParams({ allowBack: !isSelfie, ...(isRetake && !isSelfie && { onPressRightBtn: undefined }) })
  }, [allowBack, isSelfie, isRetake, setParams])
  useLayoutEffect(() => {
    if (!retake) return
    setParams({ retake: undefined })
    restart()
    void capture()
  }, [retake, setParams, restart, capture])

  const hasSeen = useHasSeenCountdown(idVersion, secondsLeft === 0) && !isSelfie
  const isWaiting = secondsLeft > 0 && !hasSeen
  return (
    <View style={style.page}>
      <LinearGradient colors={GROUND} style={StyleSheet.absoluteFill} pointerEvents="none" />
      <Video key={playCount} {...tutorial.video} style={StyleSheet.absoluteFill} />
      <View style={style.controls}>
        <RoundButton label={t('spoken.replay')} onPress={tutorial.replay}>
          <ReplayIcon {...ICON_SIZE_M} />
        </RoundButton>
        <RoundButton label={t(tutorial.isPaused ? 'spoken.play' : 'spoken.pause')} onPress={tutorial.togglePause}>
          {tutorial.isPaused ? <PlayIcon {...ICON_SIZE_M} /> : <PauseIcon {...ICON_SIZE_M} />}
        </RoundButton>
      </View>
      <View style={[style.next, { paddingBottom: 20 + bottom }]}>
        <Button
          label={t(isSelfie ? 'start_selfie' : 'scan_id')}
          secondsLeft={isWaiting ? secondsLeft : undefined}
          uppercase={false}
          disabled={isWaiting}
          buttonStyle={isWaiting && style.waiting}
          onPress={() => void capture()}
        />
      </View>
      {isCapturing && <View style={style.cover} />}
    </View>
  )
}

/**
 * Returns whether the countdown for this version of the card has ended before, in this attempt. Records it once
 * `isOver` is true.
 */
function useHasSeenCountdown(idVersion: string, isOver: boolean) {
  const seen = useAppSelector(tutorialVideoPlayedSelector)
  const hasSeen = seen[idVersion as keyof typeof seen]
  useEffect(() => {
    if (isOver && !hasSeen) store.dispatch(setTutorialVideoPlayedStatus({ ...seen, [idVersion]: true }))
  }, [isOver, hasSeen, seen, idVersion])
  return hasSeen
}

const GROUND = [COLORS.tutorial_top, COLORS.tutorial_bottom] as const

const useStyle = makeStyle(({ responsiveSize, isTablet, tabletFormSpacing }) => ({
  page: { flex: 1, backgroundColor: COLORS.tutorial_bg },
  controls: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: responsiveSize(130),
    flexDirection: 'row',
    justifyContent: 'center',
    gap: responsiveSize(24),
  },
  next: { position: 'absolute', left: 0, right: 0, bottom: 0, paddingHorizontal: isTablet ? tabletFormSpacing : 20 },
  waiting: { backgroundColor: COLORS.gray_500 },
  cover: { ...StyleSheet.absoluteFill, backgroundColor: COLORS.white },
}))
