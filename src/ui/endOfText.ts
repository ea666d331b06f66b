import { fitsInto, isCloseToBottom, type ScrollEvent } from '@/core/helpers/measures'
import { isReaderOn } from './stack/readerFocus'

/** The page goes along with a screen reader as far as the last words, and never to the blank space below them. */
const BLANK = 120
const blank = () => (isReaderOn() ? BLANK : 0)

/** Whether somebody has come to the end of what has to be read. */
export const hasReadAll = (event: ScrollEvent) => isCloseToBottom(event, blank() || undefined)
/** Whether they have it before them without scrolling. */
export const seesAll = (room: number, content: number) => fitsInto(room + blank(), content)
