// Drawn by art/build.ts: change the drawing there.
import { picture } from '../drawing'

export const TermPointer = /* @__PURE__ */ picture('TermPointer', [18, 10], [
  { d: 'M7.4 1.2c.38-.5 .97-.8 1.6-.8c.63 0 1.22 .3 1.6 .8l5.9 6.8c.33 .37 .4 .9 .18 1.34c-.22 .44-.69 .71-1.18 .66h-13c-.49 .05-.96-.22-1.18-.66c-.22-.44-.15-.97 .18-1.34z', fill: '#f00' },
])
