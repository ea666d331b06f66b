import { View } from 'react-native'
import { ChevronDownIcon } from '@/assets/icons/ChevronDownIcon'
import { PauseIcon } from '@/assets/icons/PauseIcon'
import { PlayIcon } from '@/assets/icons/PlayIcon'
import { ReplayIcon } from '@/assets/icons/ReplayIcon'
import { PlayerPanel } from '@/assets/pictures/PlayerPanel'
import { useTexts } from '@/i18n/translator'
import { Animated, interpolate, useAnimatedStyle, type SharedValue } from '@/platform/motion'
import { COLORS } from '../colors'
import { makeStyle } from '../dimensions'
import { DebouncedTouchableOpacity } from '../press/DebouncedTouchableOpacity'

export type PlayerActions = { playing: boolean; playPause: () => void; reload: () => void; allowReload: boolean }

type VideoDropDownPanelProps = PlayerActions & {
  setIsOpen: (isOpen: boolean) => void
  /** In points. `PANEL_HEIGHT` when the panel is open and at rest. */
  height: SharedValue<number>
  /** From 0 to 1. It turns the chevron around while the panel opens. */
  opening: SharedValue<number>
}

export const PANEL_HEIGHT = 30
/** Includes the shadow. */
const DRAWING_HEIGHT = (PANEL_HEIGHT * 36) / 28

/** The controls of the video player. */
export function VideoDropDownPanel({
  playing,
  playPause,
  reload,
  allowReload,
  setIsOpen,
  height,
  opening,
}: VideoDropDownPanelProps) {
  const styles = useStyle()
  const t = useTexts()
  const stretched = useAnimatedStyle(() => ({ transform: [{ scaleY: height.value / PANEL_HEIGHT }] }))
  const row = useAnimatedStyle(() => ({
    opacity: interpolate(height.value, [0, 20, PANEL_HEIGHT], [0, 0.2, 1], 'clamp'),
    transform: [{ translateY: (height.value - PANEL_HEIGHT) / 2 }],
  }))
  const turned = useAnimatedStyle(() => ({ transform: [{ rotate: `${opening.value * 180}deg` }] }))

  return (
    <View style={styles.panel}>
      <Animated.View style={[styles.drawing, stretched]}>
        <PlayerPanel width="100%" height="100%" />
      </Animated.View>
      <Animated.View style={[styles.row, row]}>
        <DebouncedTouchableOpacity
          aria-label={t('common:spoken.replay')}
          disabled={!allowReload}
          hitSlop={SLOP}
          onPress={reload}
        >
          <ReplayIcon {...SIZE} color={allowReload ? COLORS.gray_900 : COLORS.gray_500} />
        </DebouncedTouchableOpacity>
        <DebouncedTouchableOpacity
          aria-label={t(playing ? 'common:spoken.pause' : 'common:spoken.play')}
          debounceTime={0}
          hitSlop={SLOP}
          onPress={playPause}
        >
          {playing ? <PauseIcon {...SIZE} color={COLORS.gray_900} /> : <PlayIcon {...SIZE} color={COLORS.gray_900} />}
        </DebouncedTouchableOpacity>
        <DebouncedTouchableOpacity aria-label={t('common:close')} hitSlop={25} onPress={() => setIsOpen(false)}>
          <Animated.View style={turned}>
            <ChevronDownIcon width={16} height={16} color={COLORS.gray_900} />
          </Animated.View>
        </DebouncedTouchableOpacity>
      </Animated.View>
    </View>
  )
}

const SIZE = { width: 20, height: 20 }
const SLOP = 12

const useStyle = makeStyle(({ windowWidth }) => ({
  panel: { width: windowWidth * 0.8, maxWidth: '100%', height: PANEL_HEIGHT },
  drawing: { position: 'absolute', width: '100%', height: DRAWING_HEIGHT, transformOrigin: 'top' },
  row: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-evenly' },
}))
