// Drawn by art/build.ts: change the drawing there.
import { picture } from '../drawing'

/**
 * Draws a white sheet with rounded top corners before two tones of hills. The 390-unit hill pair
 * is repeated at x -90, 300 and 690, so it runs from -90 to 1080 and overhangs both sides of the
 * 984-unit box. The sheet starts at y 90, above the hills' flat base at 172.
 */
export const LandingGroundTablet = /* @__PURE__ */ picture('LandingGroundTablet', [984, 435], [
  { d: 'M-90 74c34-40 62-52 92-34c22-34 58-42 92-8c26-20 58-18 84 8c34-26 78-18 122 30v102h-390z', fill: '#ffd7d7' },
  { d: 'M-90 94c50-34 94-30 128-8c40-24 86-20 122 4c46-26 96-18 140 8v74h-390z', fill: '#ffb9b9' },
  { d: 'M300 74c34-40 62-52 92-34c22-34 58-42 92-8c26-20 58-18 84 8c34-26 78-18 122 30v102h-390z', fill: '#ffd7d7' },
  { d: 'M300 94c50-34 94-30 128-8c40-24 86-20 122 4c46-26 96-18 140 8v74h-390z', fill: '#ffb9b9' },
  { d: 'M690 74c34-40 62-52 92-34c22-34 58-42 92-8c26-20 58-18 84 8c34-26 78-18 122 30v102h-390z', fill: '#ffd7d7' },
  { d: 'M690 94c50-34 94-30 128-8c40-24 86-20 122 4c46-26 96-18 140 8v74h-390z', fill: '#ffb9b9' },
  { d: 'M0 118c0-15 13-28 28-28h928c15 0 28 13 28 28v317h-984z', fill: '#fff' },
])
