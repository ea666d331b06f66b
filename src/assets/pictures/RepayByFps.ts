// Drawn by art/build.ts: change the drawing there.
import { picture } from '../drawing'

/**
 * Two light blue dashes lead into a pair of darker blue chevrons pointing right, 8 units apart.
 * Below them, three letter shapes in the chevrons' blue use a thinner stroke.
 */
export const RepayByFps = /* @__PURE__ */ picture('RepayByFps', [28, 28], [
  { d: 'M3 5.5h5M2 10h4', stroke: '#00b4f0', strokeWidth: 2.4 },
  { d: 'M10 3l5 4.8l-5 4.7M18 3l5 4.8l-5 4.7', stroke: '#028acd', strokeWidth: 3 },
  { d: 'M4.5 26v-8.5h4.5M4.5 21.8h3.8M12 26v-8.5h2.4c1.38 0 2.5 1.12 2.5 2.5c0 1.38-1.12 2.5-2.5 2.5h-2.4M24 18.8c-.6-.9-1.5-1.3-2.5-1.3c-1.4 0-2.4 .7-2.4 2c0 2.9 5.1 1.5 5.1 4.4c0 1.4-1.2 2.1-2.6 2.1c-1.2 0-2.2-.5-2.8-1.5', stroke: '#028acd', strokeWidth: 2.2 },
])
