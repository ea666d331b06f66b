import { memo, useEffect, useImperativeHandle, useRef, useState, type ReactNode, type Ref } from 'react'
import { ScrollView, View, type ScrollViewProps, type StyleProp, type ViewStyle } from 'react-native'
import { fitsInto, isCloseToBottom } from '@/core/helpers/measures'
import { COLORS } from '../colors'
import { makeStyle } from '../dimensions'
import { isScrolledToEnd, fitsWithoutScrolling } from '../endOfText'
import { getScrollBarInset, ScrollSlider } from './ScrollSlider'

type ScrollSectionProps = ScrollViewProps & {
  /** Identifies the text. When it changes, the new text is shown from its start. */
  contentKey?: unknown
  children: ReactNode
  containerStyle?: StyleProp<ViewStyle>
  /** Called after every change of the content's size. */
  contentReadyCallback?: () => void
  /**
   * Called by every scroll event at the end of the text. For a text that needs no scrolling, called half a second after
   * its layout.
   */
  onReachedEnd?: () => void
  /** Height of a bar that will appear below the text. A text that the bar would partly cover must be scrolled. */
  roomBelow?: number
  ref?: Ref<ScrollView>
}

const LAID_OUT_IN_MS = 500

/** A long text with a large scroll bar. It can be swiped, or scrolled by dragging the bar. */
export const ScrollSection = memo(function ScrollSection({
  contentKey,
  children,
  style,
  containerStyle,
  contentReadyCallback,
  onReachedEnd,
  roomBelow = 0,
  onScroll,
  ref,
  ...options
}: ScrollSectionProps) {
  const styles = useStyle()
  const scroll = useRef<ScrollView>(null)
  const isAtEnd = useRef(false)
  const [offset, setOffset] = useState(0)
  const [viewport, setViewport] = useState(0)
  const [content, setContent] = useState(0)
  const isMeasured = viewport > 0 && content > 0
  const isShort = fitsInto(viewport - roomBelow, content)
  const isTight = !isShort && fitsInto(viewport, content)
  const end = isMeasured && !isShort ? content + (isTight ? roomBelow : 0) - viewport : 0
  useImperativeHandle(ref, () => scroll.current!)

  useEffect(() => {
    scroll.current?.scrollTo({ y: 0, animated: false })
    setOffset(0)
  }, [contentKey, content])

  const fits = isMeasured && fitsWithoutScrolling(viewport - roomBelow, content)
  useEffect(() => {
    // Waits, because a text is laid out piece by piece.
    const timer = fits && setTimeout(() => onReachedEnd?.(), LAID_OUT_IN_MS)
    return () => clearTimeout(timer || undefined)
  }, [fits, content, onReachedEnd])

  return (
    <View style={[styles.section, containerStyle]}>
      <ScrollView
        {...options}
        ref={scroll}
        nestedScrollEnabled
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={16}
        style={style}
        onLayout={({ nativeEvent }) => {
          setViewport(nativeEvent.layout.height)
          // When a bar appears below the text, the last lines stay visible for a user who has just reached them.
          if (isAtEnd.current) scroll.current?.scrollToEnd({ animated: false })
        }}
        onScroll={event => {
          const { nativeEvent } = event
          onScroll?.(event)
          setOffset(nativeEvent.contentOffset.y)
          isAtEnd.current = isCloseToBottom(nativeEvent) && nativeEvent.contentOffset.y > 0
          if (isScrolledToEnd(nativeEvent)) onReachedEnd?.()
        }}
      >
        <View
          onLayout={({ nativeEvent }) => {
            setContent(nativeEvent.layout.height)
            contentReadyCallback?.()
          }}
        >
          {children}
        </View>
        {isTight && <View style={{ height: roomBelow }} />}
      </ScrollView>
      {isTight && <View style={[styles.veil, { height: roomBelow }]} />}
      <ScrollSlider
        show={end > 0}
        value={offset}
        max={end}
        onChange={([y]) => scroll.current?.scrollTo({ y, animated: false })}
        onChangeFinish={([y = 0]) => setOffset(Math.min(y, end))}
      />
    </View>
  )
})

const useStyle = makeStyle(({ height }) => ({
  // On tall windows the scroll bar lies further from the edge.
  section: { flexGrow: 1, flexShrink: 1, paddingRight: Math.max(35, getScrollBarInset(height) + 16) },
  /** Covers the place where the buttons will appear. It lets touches through, so the text scrolls there too. */
  veil: { position: 'absolute', left: 0, right: 0, bottom: 0, backgroundColor: COLORS.white, pointerEvents: 'none' },
}))
