type Size = { width: number; height: number }
export type ScrollEvent = { layoutMeasurement: Size; contentOffset: { x: number; y: number }; contentSize: Size }

/** In points. Nobody sees that so little more could be scrolled, and phones round what they measure. */
const UNSEEN = 2

export const fitsInto = (room: number, content: number) => content <= room + UNSEEN

/** Whether a view is scrolled to its end, or to so many points before it. */
export const isCloseToBottom = ({ layoutMeasurement, contentOffset, contentSize }: ScrollEvent, margin = UNSEEN) =>
  layoutMeasurement.height + contentOffset.y >= contentSize.height - margin

/** The angle of a dial whose scale goes from 0 to 30, in degrees from the top. */
export const getRotateValue = (value: number) => (value / 30) * 180 - 90
