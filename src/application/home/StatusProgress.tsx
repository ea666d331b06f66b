import { LinearGradient } from 'expo-linear-gradient'
import { View } from 'react-native'
import { useTexts } from '@/i18n/translator'
import { COLORS } from '@/ui/colors'
import { makeStyle } from '@/ui/dimensions'

const GRADIENT_COLORS = [
  COLORS.LinearGradient_0,
  COLORS.LinearGradient_20,
  COLORS.LinearGradient_40,
  COLORS.LinearGradient_60,
  COLORS.LinearGradient_80,
  COLORS.LinearGradient_100,
] as const
const GRADIENT_STOPS = [0, 0.3257, 0.4279, 0.833, 0.9271, 1] as const
const LEFT = { x: 0, y: 0.5 }
const RIGHT = { x: 1, y: 0.5 }

/** Shows how far the submitted application has come. `progress` is in percent; at 0 nothing is shown. */
export function StatusProgress({ progress }: { progress: number }) {
  const style = useStyle()
  const t = useTexts()
  if (!progress) return null
  return (
    <View
      role="progressbar"
      aria-label={t('spoken.progress')}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={progress}
      style={style.track}
    >
      <LinearGradient
        colors={GRADIENT_COLORS}
        locations={GRADIENT_STOPS}
        start={LEFT}
        end={RIGHT}
        style={[style.bar, { width: `${progress}%` }]}
      />
    </View>
  )
}

const useStyle = makeStyle(({ formWidth, verticalScale }) => ({
  track: {
    width: formWidth * 0.75,
    height: 8,
    marginVertical: verticalScale(12),
    borderRadius: 4,
    backgroundColor: COLORS.gray_800,
  },
  bar: { height: 8, borderRadius: 4 },
}))
