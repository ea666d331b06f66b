// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

export const ClearIcon = /* @__PURE__ */ icon('ClearIcon', 24, [
  { d: 'M12 3c4.97 0 9 4.03 9 9c0 4.97-4.03 9-9 9c-4.97 0-9-4.03-9-9c0-4.97 4.03-9 9-9zM9 9l6 6M15 9l-6 6', stroke: '#3c3c3c', strokeWidth: 2 },
])
