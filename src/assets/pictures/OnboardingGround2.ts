// Drawn by art/build.ts: change the drawing there.
import { picture } from '../drawing'

export const OnboardingGround2 = /* @__PURE__ */ picture('OnboardingGround2', [375, 812], [
  { d: 'M0 640c80 0 120-20 200-28c80-8 120 28 175 28v172h-375z', fill: '#d0f3ff' },
  { d: 'M0 690c60 0 130-22 210-22c80 0 90 22 165 22v122h-375z', fill: '#e0f7ff' },
], 'stretch')
