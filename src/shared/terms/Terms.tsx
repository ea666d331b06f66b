import { memo, useCallback, useEffect, useState, type RefObject } from 'react'
import { ScrollView, View, type NativeScrollEvent, type NativeSyntheticEvent } from 'react-native'
import { EdgeFades, useScrollEdges } from '@/forms/kit/Fades'
import { makeStyle } from '@/ui/dimensions'
import { HtmlViewer } from '@/ui/html/HtmlViewer'

type TermsProps = {
  html: string
  scrollViewRef: RefObject<ScrollView | null>
  onScroll: (event: NativeSyntheticEvent<NativeScrollEvent>) => void
  /** Called with the distance that the text can scroll, in points. It is 0 if the whole text is visible. */
  onMeasure: (distance: number) => void
  /** The height of a bar that will cover the end of the text, in points. */
  roomBelow?: number
}

/** Shows a text that can scroll. It fades out at the edges where it continues. */
export const Terms = memo(function Terms({ html, scrollViewRef, onScroll, onMeasure, roomBelow = 0 }: TermsProps) {
  const style = useStyle()
  const { edges, follow } = useScrollEdges()
  const [viewHeight, setViewHeight] = useState(0)
  const [textHeight, setTextHeight] = useState(0)

  const isTight = textHeight <= viewHeight && textHeight > viewHeight - roomBelow
  const distance = Math.max(0, Math.floor(textHeight - viewHeight + (isTight ? roomBelow : 0)))
  useEffect(() => {
    if (viewHeight && textHeight) onMeasure(distance)
  }, [viewHeight, textHeight, distance, onMeasure])

  const scroll = useCallback(
    (event: NativeSyntheticEvent<NativeScrollEvent>) => {
      follow(event.nativeEvent)
      onScroll(event)
    },
    [follow, onScroll],
  )
  return (
    <View style={style.frame} onLayout={({ nativeEvent }) => setViewHeight(nativeEvent.layout.height)}>
      <ScrollView
        ref={scrollViewRef}
        decelerationRate="fast"
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={scroll}
        onContentSizeChange={(_width, height) => setTextHeight(height)}
        style={isTight && { marginBottom: roomBelow }}
      >
        <View style={style.text}>
          <HtmlViewer html={html} />
        </View>
      </ScrollView>
      <EdgeFades {...edges} isAtEnd={edges.isAtEnd || distance === 0} />
    </View>
  )
})

const useStyle = makeStyle(({ isTablet }) => ({
  frame: { flex: 1, marginLeft: isTablet ? 0 : 20 },
  // Leaves space for the scroll bar.
  text: { paddingVertical: 4, marginRight: isTablet ? 0 : 45 },
}))
