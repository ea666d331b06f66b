import { fitsInto, isCloseToBottom, type ScrollEvent } from '@/core/helpers/measures'
import { isScreenReaderOn } from './stack/readerFocus'

/**
 * A screen reader scrolls only to the last words, not to the blank space below them. With one on, the end counts as
 * reached this many points earlier.
 */
const BLANK = 120
const blank = () => (isScreenReaderOn() ? BLANK : 0)

/** Whether the text is scrolled to its end. */
export const isScrolledToEnd = (event: ScrollEvent) => isCloseToBottom(event, blank() || undefined)
/** Whether the whole text is visible without scrolling. `room` is the height of the scroll view. */
export const fitsWithoutScrolling = (room: number, content: number) => fitsInto(room + blank(), content)
