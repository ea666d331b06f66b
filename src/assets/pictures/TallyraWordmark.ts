// Drawn by art/build.ts: change the drawing there.
import { picture } from '../drawing'

export const TallyraWordmark = /* @__PURE__ */ picture('TallyraWordmark', [200, 80], [
  { d: 'M9.6 17.2h27.6', stroke: '#f00', strokeWidth: 7.23 },
  { d: 'M23.4 17.2v36.8', stroke: '#f00', strokeWidth: 7.23 },
  { d: 'M70.7 42.8c0-6.1-5-11.1-11.1-11.1c-6.2 0-11.2 5-11.2 11.1c0 6.2 5 11.2 11.2 11.2c6.1 0 11.1-5 11.1-11.2', stroke: '#f00', strokeWidth: 7.23 },
  { d: 'M70.7 31.7v22.3', stroke: '#f00', strokeWidth: 7.23 },
  { d: 'M81.9 15.9v32.2c0 3.9 2 5.9 4.6 5.9', stroke: '#f00', strokeWidth: 7.23 },
  { d: 'M97.7 15.9v32.2c0 3.9 2 5.9 4.6 5.9', stroke: '#f00', strokeWidth: 7.23 },
  { d: 'M113.5 31.7v11.1c0 7.3 4.6 11.2 10.5 11.2c5.9 0 10.5-3.9 10.5-11.2', stroke: '#f00', strokeWidth: 7.23 },
  { d: 'M134.5 31.7v23.6c0 7.2-4.6 11.2-11.2 11.2c-3.3 0-5.9-.7-7.9-2.6', stroke: '#f00', strokeWidth: 7.23 },
  { d: 'M145.7 31.7v22.3', stroke: '#f00', strokeWidth: 7.23 },
  { d: 'M145.7 44.8c0-8.5 4.6-13.1 11.2-13.1', stroke: '#f00', strokeWidth: 7.23 },
  { d: 'M190.4 42.8c0-6.1-5-11.1-11.2-11.1c-6.2 0-11.2 5-11.2 11.1c0 6.2 5 11.2 11.2 11.2c6.2 0 11.2-5 11.2-11.2', stroke: '#f00', strokeWidth: 7.23 },
  { d: 'M190.4 31.7v22.3', stroke: '#f00', strokeWidth: 7.23 },
])
