// Drawn by art/build.ts: change the drawing there.
import { picture } from '../drawing'

export const DrawerGround = /* @__PURE__ */ picture('DrawerGround', [330, 812], [
  { d: 'M36 0h294v812h-294c-19.9 0-36-16.1-36-36v-740c0-19.9 16.1-36 36-36z', fill: '#fff' },
  { d: 'M214 0h116v66c-60 0-110-24-116-66z', fill: '#ffeded' },
  { d: 'M268 0h62v36c-32 0-58-12-62-36z', fill: '#ffd7d7' },
], 'stretch')
