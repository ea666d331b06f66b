/**
 * Returns the props that make a scroll view snap to its items. `itemSize` is the distance from one item to the next in
 * points, including any gap. Don't use `snapToInterval` instead: Android rounds it down to whole pixels, and the error
 * grows with each item.
 */
export const getSnapProps = (itemCount: number, itemSize: number) =>
  ({
    snapToOffsets: Array.from({ length: itemCount }, (_row, index) => index * itemSize),
    decelerationRate: 'fast',
  }) as const
