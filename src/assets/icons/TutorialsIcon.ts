// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

export const TutorialsIcon = /* @__PURE__ */ icon('TutorialsIcon', 24, [
  { d: 'M12 6c-2-2-5-2-9-2v14c4 0 7 0 9 2c2-2 5-2 9-2v-14c-4 0-7 0-9 2z', stroke: '#3c3c3c', strokeWidth: 2 },
  { d: 'M12 6v14', stroke: '#f00', strokeWidth: 2 },
])
