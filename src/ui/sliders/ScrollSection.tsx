import { memo, useEffect, useImperativeHandle, useRef, useState, type ReactNode, type Ref } from 'react'
import { ScrollView, View, type ScrollViewProps, type StyleProp, type ViewStyle } from 'react-native'
import { fitsInto, isCloseToBottom } from '@/core/helpers/measures'
import { COLORS } from '../colors'
import { makeStyle } from '../dimensions'
import { hasReadAll, seesAll } from '../endOfText'
import { barInset, ScrollSlider } from './ScrollSlider'

type ScrollSectionProps = ScrollViewProps & {
  /** Another key is another text: it is shown from its beginning. */
  contentKey?: unknown
  children: ReactNode
  containerStyle?: StyleProp<ViewStyle>
  /** Called after every change of the content's size. */
  contentReadyCallback?: () => void
  /** Called by every scroll that ends at the bottom, and at once for a text that needs none. */
  onReachedEnd?: () => void
  /** The height of what is yet to rise under the text. A text that it would cover in part has to be scrolled. */
  roomBelow?: number
  ref?: Ref<ScrollView>
}

const LAID_OUT_IN_MS = 500

/** A long text with a large scroll bar, for people to swipe or to drag through. */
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

  const fits = isMeasured && seesAll(viewport - roomBelow, content)
  useEffect(() => {
    // A text is laid out piece by piece.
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
          // What rises under the text leaves its last lines to whoever has just got there.
          if (isAtEnd.current) scroll.current?.scrollToEnd({ animated: false })
        }}
        onScroll={event => {
          const { nativeEvent } = event
          onScroll?.(event)
          setOffset(nativeEvent.contentOffset.y)
          isAtEnd.current = isCloseToBottom(nativeEvent) && nativeEvent.contentOffset.y > 0
          if (hasReadAll(nativeEvent)) onReachedEnd?.()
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
  // On tall windows the bar stands further in.
  section: { flexGrow: 1, flexShrink: 1, paddingRight: Math.max(35, barInset(height) + 16) },
  /** Where the buttons will stand. A finger can scroll there too. */
  veil: { position: 'absolute', left: 0, right: 0, bottom: 0, backgroundColor: COLORS.white, pointerEvents: 'none' },
}))
