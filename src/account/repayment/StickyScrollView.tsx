import { useLayoutEffect, useRef, useState, type ReactNode } from 'react'
import { ScrollView, StyleSheet, View, type NativeScrollEvent, type NativeSyntheticEvent } from 'react-native'
import { isCloseToBottom } from '@/core/helpers/measures'
import { COLORS } from '@/ui/colors'
import { useDimensions } from '@/ui/dimensions'

type StickyScrollViewProps = {
  headerSection: ReactNode
  bodySection: ReactNode
  /** In points. Once the screen is scrolled this far, the header stays and only the body scrolls. */
  stickyThreshold: number
  /** Called when the header stops or starts to scroll. `isAtBottom`: the content is scrolled close to its end. */
  onStickyChange: (isSticky: boolean, isAtBottom: boolean) => void
}

type ScrollEvent = NativeSyntheticEvent<NativeScrollEvent>

/**
 * Shows a header above a body. Both scroll together up to `stickyThreshold`. Then the header stays and only the body
 * scrolls. Pulling the body down at its top releases the header.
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
  /** Scrolls the body to 1, because at 0 it releases the header. */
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
        // Disabled, because the finger that has scrolled up is still moving. It would scroll the header away.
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
          // Repeated, because the body's height is known only now.
          onLayout={settle}
          onScroll={({ nativeEvent }: ScrollEvent) => {
            if (nativeEvent.contentOffset.y <= 0) change(false, nativeEvent)
          }}
          // A body that is too short to scroll could never be pulled down.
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
  header: { flexGrow: 0, flexShrink: 0 },
})
