// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

export const BuildingIcon = /* @__PURE__ */ icon('BuildingIcon', 24, [
  { d: 'M5 21v-17h9v17M14 9h5v12M3 21h18', stroke: '#3c3c3c', strokeWidth: 2 },
  { d: 'M8.5 8h2M8.5 12h2M8.5 16h2', stroke: '#f00', strokeWidth: 2 },
])
