// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

export const LanguageIcon = /* @__PURE__ */ icon('LanguageIcon', 24, [
  { d: 'M12 3c4.97 0 9 4.03 9 9c0 4.97-4.03 9-9 9c-4.97 0-9-4.03-9-9c0-4.97 4.03-9 9-9zM12 3c-5 5-5 13 0 18M12 3c5 5 5 13 0 18', stroke: '#3c3c3c', strokeWidth: 2 },
  { d: 'M3 12h18', stroke: '#f00', strokeWidth: 2 },
])
