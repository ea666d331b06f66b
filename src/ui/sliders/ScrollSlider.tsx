import { memo } from 'react'
import { View } from 'react-native'
import { ScrollMarker } from '@/assets/pictures/ScrollMarker'
import { useTexts } from '@/i18n/translator'
import { makeStyle } from '../dimensions'
import { Slider } from './Slider'

type ScrollSliderProps = {
  show?: boolean
  value: number
  max: number
  /** Called with the slider's value, as an array of one number. */
  onChange?: (values: number[]) => void
  onChangeFinish?: (values: number[]) => void
}

const MARKER = { width: 20, height: 34 }

/**
 * Returns the distance from the parent's edge to the middle of the scroll bar. It grows with the window's height, and
 * is never so small that the marker leaves the parent.
 */
export const getScrollBarInset = (windowHeight: number) => Math.max(windowHeight * 0.05 - 20, MARKER.width / 2)

/** A large scroll bar at the right edge of its parent. */
export const ScrollSlider = memo(function ScrollSlider({
  show = false,
  value,
  max,
  onChange,
  onChangeFinish,
}: ScrollSliderProps) {
  const styles = useStyle()
  const t = useTexts()
  if (!show) return null
  return (
    <View style={styles.edge} pointerEvents="box-none">
      <Slider
        isVertical
        value={value}
        max={max}
        step={1}
        label={t('common:spoken.text_position')}
        thumb={<ScrollMarker />}
        thumbSize={MARKER}
        style={styles.slider}
        onChange={onChange}
        onEnd={onChangeFinish}
      />
    </View>
  )
})

const useStyle = makeStyle(({ height }) => ({
  edge: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    right: getScrollBarInset(height),
    width: 0,
    justifyContent: 'center',
    alignItems: 'center',
  },
  slider: { height: height * 0.3, maxHeight: '100%', paddingBottom: 13 },
}))
