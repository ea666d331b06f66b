import { circle, ellipse, fill, line, place, rect, type Part } from '../drawing'

/** A person's head and shoulders. The middle is at 0, 0, and the drawing goes from -52, -62 to 52, 92. */
export const face: Part[] = [
  fill('gray_900', 'M-31-28a31 34 0 0 1 62 0V-6a6 6 0 0 1-6 6h-50a6 6 0 0 1-6-6z'),
  fill('primary', 'M-52 92c2-32 22-42 52-42s50 10 52 42z'),
  fill('primary_600', 'M14 51c24 3 37 14 38 41H22z'),
  fill('primary_200', 'M-12 18h24v33a12 9 0 0 1-24 0z'),
  fill('primary_100', 'M-27-22a27 24 0 0 1 54 0V2a27 29 0 0 1-54 0z'),
  fill(
    'gray_900',
    'M-28-16c18 0 32-6 38-16 4 8 10 14 18 16v-14a28 26 0 0 0-56 0z',
    circle(-10, -4, 3),
    circle(11, -4, 3),
  ),
  line('primary_700', 3, 'M-8 12c5 6 12 6 17 0'),
]

/** The smart identity card without a name, 216 x 140. */
export const identityCard: Part[] = [
  fill('secondary_300', rect(0, 4, 216, 136, 12)),
  fill('white', rect(0, 0, 216, 136, 12)),
  fill('secondary_100', 'M150 0h54a12 12 0 0 1 12 12v112a12 12 0 0 1-12 12H82C124 104 148 58 150 0z'),
  fill('secondary_500', rect(16, 14, 92, 7, 3.5)),
  fill('secondary_200', rect(16, 30, 60, 78, 7)),
  place({ at: [46, 61], scale: 0.51 }, face),
  fill('gray_900', rect(88, 36, 58, 8, 4)),
  fill('gray_500', rect(88, 52, 74, 6, 3), rect(88, 66, 50, 6, 3)),
  fill('gold', rect(172, 30, 30, 23, 5)),
  line('gold_light', 1.5, 'M172 41.5h30M187 30v23'),
  fill('gray_500', rect(88, 92, 44, 6, 3)),
  fill('gray_900', rect(140, 90, 62, 9, 4.5)),
  fill('secondary_500', rect(16, 118, 60, 5, 2.5)),
]

/** Path of the frame for `face`. */
export const faceFrame = ellipse(0, 14, 62, 78)
