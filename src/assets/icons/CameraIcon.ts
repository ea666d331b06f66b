// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

export const CameraIcon = /* @__PURE__ */ icon('CameraIcon', 24, [
  { d: 'M4 7h4l1.5-3h5l1.5 3h4c.55 0 1 .45 1 1v11c0 .55-.45 1-1 1h-16c-.55 0-1-.45-1-1v-11c0-.55 .45-1 1-1z', stroke: '#3c3c3c', strokeWidth: 2 },
  { d: 'M12 9c2.21 0 4 1.79 4 4c0 2.21-1.79 4-4 4c-2.21 0-4-1.79-4-4c0-2.21 1.79-4 4-4z', stroke: '#f00', strokeWidth: 2 },
])
