// Drawn by art/build.ts: change the drawing there.
import { picture } from '../drawing'

/**
 * Draws a face in four scan-frame corners on a pale disc. The face and corners are those of
 * Biometrics scaled by 0.88, from 50 units to 44: 13.75 becomes 12.1 and the stroke 2.25 becomes
 * 1.98.
 */
export const FaceLogin = /* @__PURE__ */ picture('FaceLogin', [44, 44], [
  { d: 'M22 0c12.15 0 22 9.85 22 22c0 12.15-9.85 22-22 22c-12.15 0-22-9.85-22-22c0-12.15 9.85-22 22-22z', fill: '#ffeded' },
  { d: 'M12.1 17.6v-2.2c0-1.82 1.48-3.3 3.3-3.3h2.2M26.4 12.1h2.2c1.82 0 3.3 1.48 3.3 3.3v2.2M31.9 26.4v2.2c0 1.82-1.48 3.3-3.3 3.3h-2.2M17.6 31.9h-2.2c-1.82 0-3.3-1.48-3.3-3.3v-2.2', stroke: '#3c3c3c', strokeWidth: 1.98 },
  { d: 'M18.15 18.7v1.1M25.85 18.7v1.1M22.33 18.7v3.96h-1.1', stroke: '#3c3c3c', strokeWidth: 1.98 },
  { d: 'M18.15 25.85c2.2 1.76 5.5 1.76 7.7 0', stroke: '#f00', strokeWidth: 1.98 },
])
