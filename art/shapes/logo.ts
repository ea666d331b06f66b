import { fill, rect, type Ink, type Part } from '../drawing'

/** Returns the lender's logo, a T, for a disc with a diameter of 42. */
export const logo = (light: Ink, shade: Ink): Part[] => [
  fill(light, rect(9.5, 11, 23, 6.6, 3.3), 'M17.6 14h6.8v15.6a3.4 3.4 0 0 1-6.8 0z'),
  fill(shade, 'M21 17.6h3.4v12a3.4 3.4 0 0 1-3.4 3.4z'),
]
