// Drawn by art/build.ts: change the drawing there.
import { picture } from '../drawing'

/**
 * Draws a fingerprint on the same pale disc and with the same 1.98 stroke as FaceLogin. Two grey
 * ridges arch round the centre (22, 22) at radii 6.6 and 3.08, a third curves above them, and the
 * red core line starts at that centre.
 */
export const FingerLogin = /* @__PURE__ */ picture('FingerLogin', [44, 44], [
  { d: 'M22 0c12.15 0 22 9.85 22 22c0 12.15-9.85 22-22 22c-12.15 0-22-9.85-22-22c0-12.15 9.85-22 22-22z', fill: '#ffeded' },
  { d: 'M14.3 27.5c1.1-2.2 1.1-3.85 1.1-5.5c0-3.65 2.95-6.6 6.6-6.6c3.65 0 6.6 2.95 6.6 6.6c0 2.2 0 4.4-.66 6.6M17.82 30.8c1.1-2.75 1.1-5.5 1.1-8.8c0-1.7 1.38-3.08 3.08-3.08c1.7 0 3.08 1.38 3.08 3.08c0 3.3-.22 6.6-1.32 9.9', stroke: '#3c3c3c', strokeWidth: 1.98 },
  { d: 'M13.2 17.6c1.7-3.29 5.09-5.36 8.8-5.36c3.71 0 7.1 2.07 8.8 5.36', stroke: '#3c3c3c', strokeWidth: 1.98 },
  { d: 'M22 22c0 3.85-.22 7.15-1.32 9.9', stroke: '#f00', strokeWidth: 1.98 },
])
