// Drawn by art/build.ts: change the drawing there.
import { picture } from '../drawing'

export const OnboardingGround4 = /* @__PURE__ */ picture('OnboardingGround4', [375, 812], [
  { d: 'M0 640c70 0 110-24 180-24c70 0 120 24 195 24v172h-375z', fill: '#d0f3ff' },
  { d: 'M0 690c70 0 120-26 200-26c80 0 100 26 175 26v122h-375z', fill: '#e0f7ff' },
], 'stretch')
