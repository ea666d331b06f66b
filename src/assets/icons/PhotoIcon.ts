// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

/**
 * Draws a rounded grey picture frame holding a zigzag of two peaks, with a small red sun ring at
 * its upper right.
 */
export const PhotoIcon = /* @__PURE__ */ icon('PhotoIcon', 24, [
  { d: 'M6 4h12c1.66 0 3 1.34 3 3v10c0 1.66-1.34 3-3 3h-12c-1.66 0-3-1.34-3-3v-10c0-1.66 1.34-3 3-3zM4 18l5-5l4 4l3-3l4 4', stroke: '#3c3c3c', strokeWidth: 2 },
  { d: 'M15.5 7.5c.83 0 1.5 .67 1.5 1.5c0 .83-.67 1.5-1.5 1.5c-.83 0-1.5-.67-1.5-1.5c0-.83 .67-1.5 1.5-1.5z', stroke: '#f00', strokeWidth: 2 },
])
