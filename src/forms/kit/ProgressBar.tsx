import { memo } from 'react'
import { View } from 'react-native'
import { useTexts } from '@/i18n/translator'
import { useKeyboard } from '@/platform/keyboard'
import { COLORS } from '@/ui/colors'
import { isIOS, makeStyle, useDimensions } from '@/ui/dimensions'

/** Shows how much of a flow is done. `progress` is in percent. */
export const ProgressBar = memo(function ProgressBar({ progress = 0 }: { progress?: number }) {
  const style = useStyle()
  const { width } = useDimensions()
  const { visible } = useKeyboard()
  const t = useTexts()
  return (
    <View
      role="progressbar"
      aria-label={t('spoken.progress')}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={Math.round(progress)}
      style={[style.track, isIOS && style.pinned, isIOS && visible && width !== 375 && style.onKeyboard]}
    >
      <View style={[style.fill, { width: (width * progress) / 100 }]} />
    </View>
  )
})

const useStyle = makeStyle(({ width }) => {
  const bar = { height: 4, borderRadius: 2 }
  return {
    track: { ...bar, width, backgroundColor: COLORS.gray_300, overflow: 'hidden' },
    fill: { ...bar, backgroundColor: COLORS.primary },
    pinned: { position: 'absolute', bottom: 0 },
    onKeyboard: { bottom: -4 },
  }
})
