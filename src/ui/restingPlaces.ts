/**
 * Where a list comes to rest whose rows are all of one size. Each has a place of its own: of one interval for all, Android
 * drops the part of a pixel, and the list rests ever further from its later rows.
 */
export const restingPlaces = (count: number, size: number) =>
  ({
    snapToOffsets: Array.from({ length: count }, (_row, index) => index * size),
    decelerationRate: 'fast',
  }) as const
