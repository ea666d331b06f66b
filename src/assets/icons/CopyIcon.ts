// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

export const CopyIcon = /* @__PURE__ */ icon('CopyIcon', 24, [
  { d: 'M11 8h6c1.66 0 3 1.34 3 3v7c0 1.66-1.34 3-3 3h-6c-1.66 0-3-1.34-3-3v-7c0-1.66 1.34-3 3-3zM16 4.5c-.23-.91-1.06-1.53-2-1.5h-7c-1.66 0-3 1.34-3 3v8c-.03 .94 .59 1.77 1.5 2', stroke: '#3c3c3c', strokeWidth: 2 },
  { d: 'M12 13h4M12 17h4', stroke: '#f00', strokeWidth: 2 },
])
