/**
 * Returns the props of a scroll view that snaps to its items, which all have the same size. `snapToInterval` won't
 * do: Android drops its fraction of a pixel, and the error grows with each item.
 */
export const getSnapProps = (count: number, size: number) =>
  ({
    snapToOffsets: Array.from({ length: count }, (_row, index) => index * size),
    decelerationRate: 'fast',
  }) as const
