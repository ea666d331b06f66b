/*
 * Composes one wide animation in which a megaphone shakes twice and sends out two sound waves each
 * time, while clouds, a voucher, a coin and stars move around it. Nothing links the waves to the
 * shaking except their frame numbers. The order of the parts is their depth, so the pale ground
 * comes first.
 */
import { animation } from '../animation'
import { circle, dashed, fill, keys, line, place, rect, sway, type Animation, type Part, type Point } from '../drawing'
import { cloud, coin, megaphone, star } from '../shapes/things'

/**
 * A `sound` needs 74 frames, so its `from` can be at most 166 if its keys are to stay in order.
 * The last one starts at 140 and is gone at 214.
 */
const CYCLE = 240

/** A voucher, 132 x 76, with a tear-off part. */
const voucher: Part[] = [
  fill(
    'primary_600',
    'M12 4h74a8 8 0 0 0 16 0h18a12 12 0 0 1 12 12v52a12 12 0 0 1-12 12h-18a8 8 0 0 0-16 0H12A12 12 0 0 1 0 68V16A12 12 0 0 1 12 4z',
  ),
  fill(
    'primary',
    'M12 0h74a8 8 0 0 0 16 0h18a12 12 0 0 1 12 12v52a12 12 0 0 1-12 12h-18a8 8 0 0 0-16 0H12A12 12 0 0 1 0 64V12A12 12 0 0 1 12 0z',
  ),
  dashed(5, 7, line('primary_200', 2.5, 'M94 16v46')),
  line('white', 6, 'M60 22 32 54'),
  line('white', 5.5, circle(33, 26, 6.5), circle(59, 50, 6.5)),
  fill('primary_200', rect(108, 28, 10, 4, 2), rect(108, 37, 10, 4, 2), rect(108, 46, 10, 4, 2)),
]

/** A sound wave of the megaphone. `from` is its first frame. */
const sound = (path: string, from: number) =>
  place(
    { opacity: keys([0, 0], [from, 0], [from + 14, 1], [from + 54, 1], [from + 74, 0], [CYCLE, 0]) },
    line('secondary', 6, path),
  )

/**
 * A negative `by` leads upwards: the coin moves between y 130 and y 122.
 */
const floating = ([x, y]: Point, by: number, scale: number, ...parts: Part[]) =>
  place({ at: sway<Point>([x, y], [x, y + by], CYCLE), scale }, ...parts)

/**
 * The shake of frames 0 to 60 comes again at 120 to 180. The sound waves at 8 and 20 therefore
 * have twins 120 frames later, at 128 and 140. Change both halves alike.
 */
export const promotions: Record<string, Animation> = {
  /** A megaphone announces an offer. */
  PromotionsAnimation: animation(
    400,
    200,
    CYCLE,
    fill('secondary_light', rect(36, 28, 328, 148, 74)),
    floating([48, 44], 5, 0.6, cloud),
    floating([258, 142], -5, 0.5, cloud),
    place(
      {
        at: [124, 112],
        pin: [40, 56],
        turn: keys(
          [0, -8],
          [14, -14],
          [28, -4],
          [42, -12],
          [60, -8],
          [120, -8],
          [134, -14],
          [148, -4],
          [162, -12],
          [180, -8],
          [CYCLE, -8],
        ),
      },
      megaphone,
    ),
    sound('M196 76q10 12 7 28', 8),
    sound('M210 66q16 20 11 46', 20),
    sound('M196 76q10 12 7 28', 128),
    sound('M210 66q16 20 11 46', 140),
    place(
      { at: sway<Point>([296, 92], [296, 84], CYCLE), pin: [66, 38], turn: sway(8, 4, CYCLE), scale: 0.86 },
      voucher,
    ),
    floating([216, 130], -8, 0.55, coin),
    place({ at: [250, 40], scale: sway(0.7, 1, CYCLE) }, fill('gold', star(0, 0, 9))),
    place({ at: [84, 150], scale: sway(1, 0.6, CYCLE) }, fill('gold', star(0, 0, 8))),
  ),
}
