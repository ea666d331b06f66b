import { fitsInto, isCloseToBottom, type ScrollEvent } from '@/core/helpers/measures'
import { isScreenReaderOn } from './stack/readerFocus'

/**
 * A screen reader scrolls only to the last words, not to the space below them. If one is on, the end counts as reached
 * this many points earlier.
 */
const BLANK = 120
const blank = () => (isScreenReaderOn() ? BLANK : 0)

/** Returns whether a text is scrolled to its end. `event` is the `nativeEvent` of a scroll event. */
export const isScrolledToEnd = (event: ScrollEvent) => isCloseToBottom(event, blank() || undefined)
/**
 * Returns whether a whole text is visible without scrolling. `room` is the scroll view's height and `content` the
 * text's, in points.
 */
export const fitsWithoutScrolling = (room: number, content: number) => fitsInto(room + blank(), content)
