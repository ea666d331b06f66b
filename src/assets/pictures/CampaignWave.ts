// Drawn by art/build.ts: change the drawing there.
import { picture } from '../drawing'

export const CampaignWave = /* @__PURE__ */ picture('CampaignWave', [120, 64], [
  { d: 'M0 0h120c-12 22-34 14-52 26c-18 12-28 36-68 38z', fill: '#ff8989' },
  { d: 'M0 0h78c-10 14-26 10-38 18c-12 8-18 22-40 24z', fill: '#ffb9b9' },
])
