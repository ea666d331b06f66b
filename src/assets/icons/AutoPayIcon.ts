// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

export const AutoPayIcon = /* @__PURE__ */ icon('AutoPayIcon', 24, [
  { d: 'M4 10c.8-3.34 3.52-5.88 6.92-6.42c3.39-.55 6.77 1 8.58 3.92M20 3.5v4h-4M20 14c-.8 3.34-3.52 5.88-6.92 6.42c-3.39 .55-6.77-1-8.58-3.92M4 20.5v-4h4', stroke: '#3c3c3c', strokeWidth: 2 },
  { d: 'M12 8v8M14 10c-.6-.7-1.3-.9-2-.9c-3 0-3 2.9 0 2.9c3 0 3 2.9 0 2.9c-.7 0-1.4-.2-2-.9', stroke: '#f00', strokeWidth: 2 },
])
