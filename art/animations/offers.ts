/*
 * Builds two popup icons whose movement is given entirely as keyframes. Each key holds a frame, a
 * value and, if needed, the easing that leads to that value. Parts given later are drawn over
 * earlier ones, so the pale disc comes first and the lens last. The lens and the sound waves end
 * in the state in which they start, so a repeat shows no jump in them.
 */
import { popupIcon } from '../animation'
import { circle, faded, fill, keys, line, place, rect, sway, type Animation, type Point } from '../drawing'
import { face } from '../shapes/identity'
import { star, tick } from '../shapes/things'

/** A sound wave. It fades in between the frames `from` and `to`. */
const wave = (from: number, to: number, path: string) =>
  faded(keys([0, 0], [from, 0], [to, 1], [90, 1], [110, 0], [120, 0]), line('secondary', 5, path))

/**
 * `build.ts` uses each name as a file name: EarAnimation becomes animations/EarAnimation.json. In
 * the loan icon the lens reaches [62, 84] at frame 96, the frame at which the green tick begins to
 * grow, so both have to be moved together.
 */
export const offers: Record<string, Animation> = {
  /** A magnifying glass searches a letter about a loan and finds a match. */
  LoanLookupAnimation: popupIcon(
    180,
    fill('secondary_light', circle(60, 60, 54)),
    place(
      { at: [32, 18] },
      fill('secondary_300', rect(0, 4, 56, 76, 7)),
      fill('white', rect(0, 0, 56, 76, 7)),
      fill('primary', rect(9, 11, 22, 6, 3)),
      fill('gray_400', rect(9, 24, 38, 4, 2), rect(9, 33, 30, 4, 2)),
      fill('gray_300', rect(9, 48, 38, 16, 4)),
    ),
    place(
      { at: [80, 83], scale: keys([0, 0], [96, 0], [112, 1, 'pop'], [164, 1], [176, 0, 'in']) },
      fill('green', circle(0, 0, 14)),
      place({ scale: 0.62 }, line('white', 6, tick)),
    ),
    place(
      {
        at: keys<Point>([0, [44, 40]], [40, [74, 50]], [80, [50, 76]], [96, [62, 84]], [180, [44, 40]]),
      },
      line('primary_700', 8, 'm13 13 14 14'),
      fill('secondary_200', circle(0, 0, 16)),
      line('gray_900', 5, circle(0, 0, 16)),
      fill('white', star(-5, -5, 5)),
    ),
  ),

  /** A person listens with headphones. */
  EarAnimation: popupIcon(
    120,
    fill('secondary_light', circle(60, 60, 54)),
    place(
      { at: sway<Point>([60, 50], [60, 54], 120), scale: 0.62 },
      face,
      line('gray_900', 7, 'M-34-10v-8a34 36 0 0 1 68 0v8'),
      fill('primary', rect(-43, -16, 16, 30, 8), rect(27, -16, 16, 30, 8)),
    ),
    wave(0, 26, 'm94 40c6 8 6 20 0 28'),
    wave(14, 40, 'm104 32c10 13 10 31 0 44'),
    wave(0, 26, 'm26 40c-6 8-6 20 0 28'),
    wave(14, 40, 'm16 32c-10 13-10 31 0 44'),
  ),
}
