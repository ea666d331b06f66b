// Drawn by art/build.ts: change the drawing there.
import { picture } from '../drawing'

export const SwiftapplyWordmark = /* @__PURE__ */ picture('SwiftapplyWordmark', [200, 60], [
  { d: 'M22.3 19.3c-1.8-3.2-4.6-5-7.7-5c-4.5 0-7.7 2.7-7.7 6.3c0 8.6 15.8 5 15.8 13.1c0 4-3.6 6.8-8.1 6.8c-3.6 0-6.8-1.9-8.1-5', stroke: '#f00', strokeWidth: 4.96 },
  { d: 'M30.4 24.7l5.4 15.3l5.4-12.6l5.4 12.6l5.4-15.3', stroke: '#f00', strokeWidth: 4.96 },
  { d: 'M59.7 24.7v15.3', stroke: '#f00', strokeWidth: 4.96 },
  { d: 'M59.7 16.6', stroke: '#f00', strokeWidth: 4.96 },
  { d: 'M77.2 14.3c-4-1.3-6.7 .9-6.7 5.4v20.3', stroke: '#f00', strokeWidth: 4.96 },
  { d: 'M67.3 24.7h8.1', stroke: '#f00', strokeWidth: 4.96 },
  { d: 'M87.2 18.4v16.6c0 3.6 1.8 5 4.5 5', stroke: '#f00', strokeWidth: 4.96 },
  { d: 'M84 24.7h7.7', stroke: '#f00', strokeWidth: 4.96 },
  { d: 'M114.6 32.3c0-4.2-3.4-7.6-7.6-7.6c-4.2 0-7.7 3.4-7.7 7.6c0 4.3 3.5 7.7 7.7 7.7c4.2 0 7.6-3.4 7.6-7.7', stroke: '#f00', strokeWidth: 4.96 },
  { d: 'M114.6 24.7v15.3', stroke: '#f00', strokeWidth: 4.96 },
  { d: 'M122.3 24.7v23.4', stroke: '#f00', strokeWidth: 4.96 },
  { d: 'M122.3 32.3c0-4.2 3.4-7.6 7.7-7.6c4.2 0 7.6 3.4 7.6 7.6c0 4.3-3.4 7.7-7.6 7.7c-4.3 0-7.7-3.4-7.7-7.7', stroke: '#f00', strokeWidth: 4.96 },
  { d: 'M145.3 24.7v23.4', stroke: '#f00', strokeWidth: 4.96 },
  { d: 'M145.3 32.3c0-4.2 3.4-7.6 7.7-7.6c4.2 0 7.6 3.4 7.6 7.6c0 4.3-3.4 7.7-7.6 7.7c-4.3 0-7.7-3.4-7.7-7.7', stroke: '#f00', strokeWidth: 4.96 },
  { d: 'M168.3 13.9v22c0 2.7 1.3 4.1 3.1 4.1', stroke: '#f00', strokeWidth: 4.96 },
  { d: 'M179.1 24.7v7.6c0 5 3.2 7.7 7.2 7.7c4.1 0 7.2-2.7 7.2-7.7', stroke: '#f00', strokeWidth: 4.96 },
  { d: 'M193.5 24.7v16.2c0 5-3.1 7.7-7.6 7.7c-2.3 0-4.1-.5-5.4-1.8', stroke: '#f00', strokeWidth: 4.96 },
])
