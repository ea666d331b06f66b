// Drawn by art/build.ts: change the drawing there.
import { picture } from '../drawing'

export const DrawerGround = /* @__PURE__ */ picture('DrawerGround', [330, 812], [
  { d: 'M36 0h294v812h-294c-19.9 0-36-16.1-36-36v-740c0-19.9 16.1-36 36-36z', fill: '#fff' },
  { d: 'M200 0h130v118c-68 0-130-52-130-118z', fill: '#ffeded' },
  { d: 'M258 0h72v66c-38 0-72-30-72-66z', fill: '#ffd7d7' },
], 'stretch')
