type Size = { width: number; height: number }
export type ScrollEvent = { layoutMeasurement: Size; contentOffset: { x: number; y: number }; contentSize: Size }

/** In points. Ignores differences that are too small to see, because phones round what they measure. */
const UNSEEN = 2

export const fitsInto = (room: number, content: number) => content <= room + UNSEEN

/** Returns whether a view is scrolled to its end, or to within `margin` points of it. */
export const isCloseToBottom = ({ layoutMeasurement, contentOffset, contentSize }: ScrollEvent, margin = UNSEEN) =>
  layoutMeasurement.height + contentOffset.y >= contentSize.height - margin

/** Returns the angle of a dial for a value from 0 to 30, in degrees from the top. */
export const getRotateValue = (value: number) => (value / 30) * 180 - 90
