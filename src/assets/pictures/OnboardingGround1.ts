// Drawn by art/build.ts: change the drawing there.
import { picture } from '../drawing'

export const OnboardingGround1 = /* @__PURE__ */ picture('OnboardingGround1', [375, 812], [
  { d: 'M0 640c70 0 90-40 160-40c70 0 140 40 215 40v172h-375z', fill: '#d0f3ff' },
  { d: 'M0 690c80 0 110-30 190-30c80 0 120 30 185 30v122h-375z', fill: '#e0f7ff' },
], 'stretch')
