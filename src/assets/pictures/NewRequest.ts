// Drawn by art/build.ts: change the drawing there.
import { picture } from '../drawing'

export const NewRequest = /* @__PURE__ */ picture('NewRequest', [188, 44], [
  { d: 'M0 0h178c5.5 0 10 4.5 10 10v24c0 5.5-4.5 10-10 10h-178z', fill: '#ffeded' },
], 'stretch')
