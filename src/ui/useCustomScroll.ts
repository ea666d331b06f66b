import { useCallback, useRef, useState } from 'react'
import type { NativeScrollEvent, NativeSyntheticEvent, ScrollView } from 'react-native'
import { afterInteractions } from '@/platform/interactions'
import { hasReadAll } from './endOfText'

type Options = {
  /** The text has been scrolled to its end. Told at every scroll event there. */
  onEndReached?: () => void
  /** The end of the text leaves the indicator alone. */
  initialized?: boolean
}

/** Until the text is measured. */
const SUPPOSED_HEIGHT = 700

const percentOf = (offset: number, height: number) =>
  Math.min(100, Math.max(0, Math.trunc((offset / height) * 100))) || 0

/** Keeps a scroll indicator in step with a long text, and tells when the text was read to its end. */
export function useCustomScroll({ onEndReached, initialized }: Options = {}) {
  const scrollViewRef = useRef<ScrollView>(null)
  /** The scroll distance for which the indicator shows 100. */
  const [contentHeight, setContentHeight] = useState(SUPPOSED_HEIGHT)
  const [indicatorValue, setIndicatorValue] = useState(0)

  const onScroll = useCallback(
    ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
      const { y } = nativeEvent.contentOffset
      const fullHeight = nativeEvent.contentSize.height
      setIndicatorValue(percentOf(y, contentHeight))
      if (!onEndReached || !hasReadAll(nativeEvent)) return

      onEndReached()
      afterInteractions(() => {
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
