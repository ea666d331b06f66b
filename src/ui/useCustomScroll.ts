import { useCallback, useRef, useState } from 'react'
import type { NativeScrollEvent, NativeSyntheticEvent, ScrollView } from 'react-native'
import { runAfterInteractions } from '@/platform/interactions'
import { isScrolledToEnd } from './endOfText'

type Options = {
  /** Called by every scroll event at the end of the text. */
  onEndReached?: () => void
  /** If true, the indicator doesn't jump to 100 at the end of the text. */
  initialized?: boolean
}

/** In points. Used until the text is measured. */
const SUPPOSED_HEIGHT = 700

const percentOf = (offset: number, height: number) =>
  Math.min(100, Math.max(0, Math.trunc((offset / height) * 100))) || 0

/**
 * Tracks how far a long text is scrolled, for the indicator beside it. Set `scrollViewRef` and `onScroll` on the scroll
 * view.
 *
 * - `indicatorValue`: the position, from 0 to 100.
 * - `contentHeight`: how far the text can scroll, in points. At first this is an estimate. Correct it with
 *   `setContentHeight`.
 *
 * If you pass `onEndReached`, each scroll event at the end of the text calls it. Such an event also lowers a
 * `contentHeight` that is too high. The indicator then jumps to 100, unless `initialized` is true. A text that fits
 * without scrolling may never call `onEndReached`.
 */
export function useCustomScroll({ onEndReached, initialized }: Options = {}) {
  const scrollViewRef = useRef<ScrollView>(null)
  /** The scroll offset at which the indicator shows 100, in points. */
  const [contentHeight, setContentHeight] = useState(SUPPOSED_HEIGHT)
  const [indicatorValue, setIndicatorValue] = useState(0)

  const onScroll = useCallback(
    ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
      const { y } = nativeEvent.contentOffset
      const fullHeight = nativeEvent.contentSize.height
      setIndicatorValue(percentOf(y, contentHeight))
      if (!onEndReached || !isScrolledToEnd(nativeEvent)) return

      onEndReached()
      runAfterInteractions(() => {
        if (contentHeight > y) {
          setContentHeight(y)
          if (!initialized) setIndicatorValue(100)
        } else if (contentHeight > fullHeight) {
          setContentHeight(fullHeight)
          if (!initialized) setIndicatorValue(percentOf(y, fullHeight))
        }
      })
    },
    [contentHeight, onEndReached, initialized],
  )

  return { scrollViewRef, contentHeight, setContentHeight, indicatorValue, setIndicatorValue, onScroll }
}
