import { useRef, useState } from 'react'
import type { LayoutChangeEvent, NativeScrollEvent, NativeSyntheticEvent } from 'react-native'
import { hasReadAll, seesAll } from './endOfText'

/** Whether the end of a page is in view, also of one that needs no scrolling. The handlers go to its scroll view. */
export function useReachedEnd() {
  const [isAtEnd, setAtEnd] = useState(false)
  const [hasReached, setReached] = useState(false)
  const sizes = useRef({ view: 0, content: 0 })

  function tell(isThere: boolean) {
    setAtEnd(isThere)
    if (isThere) setReached(true)
  }
  function measure(size: Partial<typeof sizes.current>) {
    const { view, content } = Object.assign(sizes.current, size)
    if (view && content && seesAll(view, content)) tell(true)
  }
  return {
    isAtEnd,
    hasReached,
    handlers: {
      onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => tell(hasReadAll(nativeEvent)),
      onLayout: ({ nativeEvent }: LayoutChangeEvent) => measure({ view: nativeEvent.layout.height }),
      onContentSizeChange: (_width: number, content: number) => measure({ content }),
    },
  }
}
