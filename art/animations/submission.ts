import { animation } from '../animation'
import { circle, faded, fill, keys, place, rect, sway, type Animation, type Point } from '../drawing'
import { cloud, plane } from '../shapes/things'

const FRAMES = 180

/** A disc that grows and fades. `delay` is in frames: three such waves follow each other. */
const wave = (delay: number) => {
  const [size, light] = [(part: number) => 0.6 + 0.4 * part, (part: number) => 0.5 * (1 - part)]
  const begun = 1 - delay / FRAMES
  const grow = (value: (part: number) => number) =>
    delay
      ? keys(
          [0, value(begun)],
          [delay - 1, value(1), 'steady'],
          [delay, value(0), 'hold'],
          [FRAMES, value(begun), 'steady'],
        )
      : keys([0, value(0)], [FRAMES, value(1), 'steady'])
  return place({ at: [160, 160], scale: grow(size) }, faded(grow(light), fill('primary_200', circle(0, 0, 158))))
}

/** A cloud that flies past the plane, between the frames `start` and `end`. */
const passing = (from: Point, to: Point, scale: number, start: number, end: number) =>
  place({ at: keys<Point>([0, from], [start, from], [end, to, 'steady'], [FRAMES, to]) }, place({ scale }, cloud))

const gust = (x: number, y: number, start: number) =>
  place(
    { at: keys<Point>([0, [270, y - 110]], [start, [270, y - 110]], [start + 50, [x, y], 'steady'], [FRAMES, [x, y]]) },
    place({ turn: -22 }, fill('white', rect(0, 0, 46, 5, 2.5))),
  )

export const submission: Record<string, Animation> = {
  /** Waves that spread from the middle while something is being sent. */
  SubmittingRippleAnimation: animation(320, 320, FRAMES, [0, 60, 120].map(wave)),

  /** A plane in flight, while something is being sent. */
  SubmittingAnimation: animation(
    250,
    250,
    FRAMES,
    place(
      { window: circle(125, 125, 112) },
      fill('secondary_light', rect(0, 0, 250, 250)),
      passing([260, 20], [-110, 170], 0.8, 0, 150),
      passing([260, 110], [-80, 246], 0.55, 60, 180),
      gust(-60, 130, 10),
      gust(-60, 210, 60),
      gust(-60, 170, 110),
      place(
        { at: sway<Point>([121, 130], [129, 118], FRAMES), turn: sway(-3, 3, FRAMES), pin: [60, 42], scale: 1.35 },
        plane,
      ),
    ),
  ),
}
