import { useLayoutEffect, useRef, useState, type ReactNode } from 'react'
import { ScrollView, StyleSheet, View, type NativeScrollEvent, type NativeSyntheticEvent } from 'react-native'
import { isCloseToBottom } from '@/core/helpers/measures'
import { COLORS } from '@/ui/colors'
import { useDimensions } from '@/ui/dimensions'

type StickyScrollViewProps = {
  headerSection: ReactNode
  bodySection: ReactNode
  /** Scrolled this far, the body lies over the header, which stays in view. */
  stickyThreshold: number
  onStickyChange: (isSticky: boolean, isAtBottom: boolean) => void
}

type ScrollEvent = NativeSyntheticEvent<NativeScrollEvent>

/**
 * A header and a body that scroll as one, until the body scrolls alone under the header. Pulled down at its top, it lets
 * go.
 */
export function StickyScrollView({
  headerSection,
  bodySection,
  stickyThreshold,
  onStickyChange,
}: StickyScrollViewProps) {
  const { height } = useDimensions()
  const [isSticky, setSticky] = useState(false)
  const page = useRef<ScrollView>(null)
  const body = useRef<ScrollView>(null)

  function change(next: boolean, event: NativeScrollEvent) {
    setSticky(next)
    onStickyChange(next, isCloseToBottom(event))
  }
  /** The body must not begin at 0, where it lets go. */
  function settle() {
    page.current?.scrollTo({ y: 0, animated: false })
    body.current?.scrollTo({ y: 1, animated: false })
  }
  useLayoutEffect(() => {
    if (isSticky) settle()
  }, [isSticky])

  const scrolling = { scrollEventThrottle: 16, keyboardShouldPersistTaps: 'handled' } as const
  return (
    <View style={styles.box}>
      <ScrollView
        {...scrolling}
        ref={page}
        // The finger that pulled the body up is still at it, and would pull the header away.
        scrollEnabled={!isSticky}
        style={isSticky && styles.header}
        onScroll={({ nativeEvent }: ScrollEvent) => {
          if (!isSticky && nativeEvent.contentOffset.y >= stickyThreshold) change(true, nativeEvent)
        }}
      >
        {headerSection}
        {!isSticky && bodySection}
      </ScrollView>
      {isSticky && (
        <ScrollView
          {...scrolling}
          ref={body}
          // A phone knows only now how long the body is.
          onLayout={settle}
          onScroll={({ nativeEvent }: ScrollEvent) => {
            if (nativeEvent.contentOffset.y <= 0) change(false, nativeEvent)
          }}
          // One that doesn't scroll could never be pulled down.
          contentContainerStyle={{ minHeight: height }}
        >
          {bodySection}
        </ScrollView>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  box: { flex: 1, backgroundColor: COLORS.white },
  /** As high as what it holds. */
  header: { flexGrow: 0, flexShrink: 0 },
})
