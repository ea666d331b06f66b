type Size = { width: number; height: number }
export type ScrollEvent = { layoutMeasurement: Size; contentOffset: { x: number; y: number }; contentSize: Size }

/** In points. Smaller differences are ignored, because phones round what they measure. */
const UNSEEN = 2

/** Returns whether content fits into the available space. Both are heights or widths, in points. */
export const fitsInto = (available: number, content: number) => content <= available + UNSEEN

/** Returns whether a scroll view is scrolled to its end, or at most `margin` points short of it. */
export const isCloseToBottom = ({ layoutMeasurement, contentOffset, contentSize }: ScrollEvent, margin = UNSEEN) =>
  layoutMeasurement.height + contentOffset.y >= contentSize.height - margin

/** Returns the angle of a dial for a value from 0 to 30, in degrees from the top. */
export const getRotateValue = (value: number) => (value / 30) * 180 - 90
