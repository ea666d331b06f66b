import { StyleSheet, View } from 'react-native'
import { PlayerThumb } from '@/assets/pictures/PlayerThumb'
import { useTexts } from '@/i18n/translator'
import { announce } from '@/platform/announce'
import { COLORS } from '@/ui/colors'
import { isAndroid, makeStyle, useDimensions } from '@/ui/dimensions'
import { LoadingDots } from '@/ui/feedback/LoadingDots'
import { Slider } from '@/ui/sliders/Slider'
import { TimerText } from '@/ui/TimerText'
import { getAudioTimeString } from './audioTime'

type PlayerProgressProps = {
  currentTimeString: string
  durationString: string
  playSeconds: number
  duration: number
  disabled?: boolean
  isLoading: boolean
  onSliderEditStart: () => void
  /** Called with the slider's value as a list with one number. */
  onSliderEditing: (values: number[]) => void
  onSliderEditEnd: () => void
}

/** Shows the position in a recording, with a slider to change it. */
export function PlayerProgress({
  currentTimeString,
  durationString,
  playSeconds,
  duration,
  disabled,
  isLoading,
  onSliderEditStart,
  onSliderEditing,
  onSliderEditEnd,
}: PlayerProgressProps) {
  const styles = useStyle()
  const t = useTexts()
  const thumb = useDimensions().responsiveSize(12)
  return (
    <View style={styles.row}>
      <TimerText label={t('common:spoken.time_played')} size={11} align="center" style={styles.time}>
        {currentTimeString}
      </TimerText>
      <View style={styles.slider}>
        <Slider
          value={playSeconds}
          max={Math.max(0, duration)}
          disabled={disabled}
          label={t('common:spoken.recording_position')}
          valueText={currentTimeString}
          isTimer
          thumb={<PlayerThumb width={thumb} height={thumb} />}
          thumbSize={{ width: thumb, height: thumb }}
          playedColor={COLORS.primary_200}
          style={styles.line}
          onStart={onSliderEditStart}
          onChange={onSliderEditing}
          onEnd={([seconds]) => {
            onSliderEditEnd()
            // TalkBack doesn't read a new `valueText` of a timer. VoiceOver does, after the user has changed it.
            if (isAndroid) announce(getAudioTimeString(seconds))
          }}
        />
        {isLoading && (
          <View style={styles.loading}>
            <LoadingDots ground={styles.ground} />
          </View>
        )}
      </View>
      <TimerText label={t('common:spoken.time_left')} size={11} align="center" style={styles.time}>
        {durationString}
      </TimerText>
    </View>
  )
}

const useStyle = makeStyle(({ responsiveSize }) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 45,
    paddingHorizontal: 12,
    borderRadius: 12,
    backgroundColor: COLORS.white,
    boxShadow: `0 3px 8px ${COLORS.black}4D`,
  },
  time: { minWidth: responsiveSize(36) },
  slider: { flex: 1, height: 40, marginHorizontal: 16 },
  line: { flex: 1 },
  loading: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  ground: { backgroundColor: COLORS.white },
}))
