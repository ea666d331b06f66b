import { useLayoutEffect, useRef, useState, type ReactNode } from 'react'
import { ScrollView, View, type NativeScrollEvent, type NativeSyntheticEvent } from 'react-native'
import { isCloseToBottom } from '@/core/helpers/measures'
import { COLORS } from '@/ui/colors'
import { deviceHeight, makeStyle } from '@/ui/dimensions'

type StickyScrollViewProps = {
  headerSection: ReactNode
  bodySection: ReactNode
  /** Scrolled this far, the body lies over the header, which stays in view. */
  stickyThreshold: number
  onStickyChange: (isSticky: boolean, isAtBottom: boolean) => void
}

type ScrollEvent = NativeSyntheticEvent<NativeScrollEvent>

const RELEASE = 5

/** A header and a body that scroll as one, until the body scrolls alone under the header. Pulled down, it lets go. */
export function StickyScrollView({
  headerSection,
  bodySection,
  stickyThreshold,
  onStickyChange,
}: StickyScrollViewProps) {
  const style = useStyle()
  const [isSticky, setSticky] = useState(false)
  const page = useRef<ScrollView>(null)
  const overlay = useRef<ScrollView>(null)

  function change(next: boolean, isAtBottom: boolean) {
    setSticky(next)
    onStickyChange(next, isAtBottom)
  }
  // Not at 0, where the body would let go.
  useLayoutEffect(() => {
    if (isSticky) for (const view of [page, overlay]) view.current?.scrollTo({ y: 1, animated: false })
  }, [isSticky])

  function onPageScroll({ nativeEvent }: ScrollEvent) {
    const { y } = nativeEvent.contentOffset
    if (!isSticky && y >= stickyThreshold) change(true, isCloseToBottom(nativeEvent))
    else if (isSticky && y >= RELEASE && y < stickyThreshold) change(false, false)
  }
  function onOverlayScroll({ nativeEvent }: ScrollEvent) {
    if (nativeEvent.contentOffset.y <= 0) change(false, isCloseToBottom(nativeEvent))
  }

  const scrolling = { scrollEventThrottle: 16, keyboardShouldPersistTaps: 'handled' } as const
  return (
    <View style={style.box}>
      <ScrollView {...scrolling} ref={page} onScroll={onPageScroll}>
        {headerSection}
        {isSticky ? <View style={style.rest} /> : bodySection}
      </ScrollView>
      {isSticky && (
        <ScrollView
          {...scrolling}
          ref={overlay}
          onScroll={onOverlayScroll}
          style={style.overlay}
          contentContainerStyle={style.overlayContent}
        >
          {bodySection}
        </ScrollView>
      )}
    </View>
  )
}

const useStyle = makeStyle(({ responsiveSize }) => ({
  box: { flex: 1, backgroundColor: COLORS.white },
  rest: { height: Math.max(0, deviceHeight - 400) },
  overlay: {
    position: 'absolute',
    top: responsiveSize(250),
    bottom: 0,
    left: 0,
    right: 0,
    backgroundColor: COLORS.white,
  },
  /** A body that doesn't scroll could never be pulled down. */
  overlayContent: { minHeight: deviceHeight },
}))
