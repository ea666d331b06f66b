// Drawn by art/build.ts: change the drawing there.
import { picture } from '../drawing'

export const ZolvaWordmark = /* @__PURE__ */ picture('ZolvaWordmark', [120, 60], [
  { d: 'M7.3 14h18l-18.5 28h19', stroke: '#00b4f0', strokeWidth: 5.5 },
  { d: 'M34.3 33.5c0-4.7 3.8-8.5 8.5-8.5c4.6 0 8.5 3.8 8.5 8.5c0 4.7-3.9 8.5-8.5 8.5c-4.7 0-8.5-3.8-8.5-8.5', stroke: '#00b4f0', strokeWidth: 5.5 },
  { d: 'M59.8 13v24.5c0 3 1.5 4.5 3.5 4.5', stroke: '#00b4f0', strokeWidth: 5.5 },
  { d: 'M71.8 25l8 17l8-17', stroke: '#00b4f0', strokeWidth: 5.5 },
  { d: 'M113.3 33.5c0-4.7-3.9-8.5-8.5-8.5c-4.7 0-8.5 3.8-8.5 8.5c0 4.7 3.8 8.5 8.5 8.5c4.6 0 8.5-3.8 8.5-8.5', stroke: '#00b4f0', strokeWidth: 5.5 },
  { d: 'M113.3 25v17', stroke: '#00b4f0', strokeWidth: 5.5 },
])
