// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

export const DownloadIcon = /* @__PURE__ */ icon('DownloadIcon', 24, [
  { d: 'M4 16v3c0 1.1 .9 2 2 2h12c1.1 0 2-.9 2-2v-3', stroke: '#3c3c3c', strokeWidth: 2 },
  { d: 'M12 3v12M7.5 11l4.5 4.5l4.5-4.5', stroke: '#f00', strokeWidth: 2 },
])
