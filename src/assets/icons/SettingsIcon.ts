// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

export const SettingsIcon = /* @__PURE__ */ icon('SettingsIcon', 24, [
  { d: 'M4 7h7M17 7h3M4 17h3M13 17h7', stroke: '#3c3c3c', strokeWidth: 2 },
  { d: 'M14 4c1.66 0 3 1.34 3 3c0 1.66-1.34 3-3 3c-1.66 0-3-1.34-3-3c0-1.66 1.34-3 3-3zM10 14c1.66 0 3 1.34 3 3c0 1.66-1.34 3-3 3c-1.66 0-3-1.34-3-3c0-1.66 1.34-3 3-3z', stroke: '#f00', strokeWidth: 2 },
])
