import { useRef, useState } from 'react'
import type { LayoutChangeEvent, NativeScrollEvent, NativeSyntheticEvent } from 'react-native'
import { isScrolledToEnd, fitsWithoutScrolling } from './endOfText'

/**
 * Returns whether a scroll view is at its end (`isAtEnd`), and whether it ever was (`hasReached`). Both are true if the
 * content needs no scrolling. `hasReached` stays true when the content grows. Spread `handlers` on the scroll view.
 */
export function useReachedEnd() {
  const [isAtEnd, setAtEnd] = useState(false)
  const [hasReached, setReached] = useState(false)
  const sizes = useRef({ view: 0, content: 0 })

  function tell(isThere: boolean) {
    setAtEnd(isThere)
    if (isThere) setReached(true)
  }
  function measure(size: Partial<typeof sizes.current>) {
    const hasGrown = (size.content ?? 0) > sizes.current.content
    const { view, content } = Object.assign(sizes.current, size)
    if (view && content && fitsWithoutScrolling(view, content)) tell(true)
    // What has been added at the end isn't visible yet.
    else if (hasGrown) setAtEnd(false)
  }
  return {
    isAtEnd,
    hasReached,
    handlers: {
      onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => tell(isScrolledToEnd(nativeEvent)),
      onLayout: ({ nativeEvent }: LayoutChangeEvent) => measure({ view: nativeEvent.layout.height }),
      onContentSizeChange: (_width: number, content: number) => measure({ content }),
    },
  }
}
