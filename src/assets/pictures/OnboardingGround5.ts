// Drawn by art/build.ts: change the drawing there.
import { picture } from '../drawing'

export const OnboardingGround5 = /* @__PURE__ */ picture('OnboardingGround5', [375, 812], [
  { d: 'M0 640c60 0 100-36 180-36c80 0 130 36 195 36v172h-375z', fill: '#d0f3ff' },
  { d: 'M0 690c80 0 130-30 200-30c70 0 100 30 175 30v122h-375z', fill: '#e0f7ff' },
], 'stretch')
