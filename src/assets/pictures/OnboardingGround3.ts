// Drawn by art/build.ts: change the drawing there.
import { picture } from '../drawing'

export const OnboardingGround3 = /* @__PURE__ */ picture('OnboardingGround3', [375, 812], [
  { d: 'M0 640c60 0 130-44 220-44c90 0 100 44 155 44v172h-375z', fill: '#d0f3ff' },
  { d: 'M0 690c90 0 100-34 170-34c70 0 120 34 205 34v122h-375z', fill: '#e0f7ff' },
], 'stretch')
