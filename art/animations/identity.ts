import { animation, popupIcon } from '../animation'
import { circle, faded, fill, keys, line, place, rect, sway, type Animation, type Point } from '../drawing'
import { identityCard } from '../shapes/identity'
import { armInFront, armBehind, cloud, phone, screenSky } from '../shapes/things'

/** A vertical line that flies up once per loop. `start` is its first frame. */
const rising = (x: number, length: number, start: number) =>
  place(
    {
      at: keys<Point>(
        [0, [x, 1100]],
        [start, [x, 1100]],
        [start + 70, [x, -length - 20], 'steady'],
        [240, [x, -length - 20]],
      ),
    },
    line('white', 6, `M0 0v${length}`),
  )

/** A cloud that crosses the sky once per loop. */
const passing = (y: number, scale: number, from: number, to: number) =>
  place({ at: keys<Point>([0, [from, y]], [240, [to, y], 'steady']) }, place({ scale }, cloud))

export const identity: Record<string, Animation> = {
  /** The background while pictures are being sent. */
  ProcessingSkyAnimation: animation(
    480,
    1040,
    240,
    fill('home_bg', rect(0, 0, 480, 1040)),
    place({ at: [240, 620], scale: sway(0.94, 1, 240) }, faded(0.45, fill('white', circle(0, 0, 300)))),
    place({ at: [240, 620], scale: sway(1, 0.92, 240) }, faded(0.6, fill('white', circle(0, 0, 214)))),
    rising(60, 90, 0),
    rising(408, 130, 34),
    rising(132, 60, 88),
    rising(350, 80, 120),
    rising(452, 60, 150),
    passing(300, 1, -140, 500),
    passing(390, 0.7, 500, -140),
  ),

  /** An arm holds up a phone that scans an identity card. */
  WavingArmAnimation: animation(
    385,
    540,
    120,
    place(
      { at: [192, 560], turn: sway(-4, 4, 120) },
      place(
        { at: [-192, -500], scale: 1.9 },
        fill('primary', 'M64 214h74l30 160H32z'),
        fill('primary_600', 'M112 214h26l30 160h-46z'),
        armBehind.slice(2),
        place(
          { at: [58, 16] },
          phone(
            screenSky,
            place({ at: [11, 40], scale: 0.287 }, identityCard),
            place({ at: sway<Point>([42, 36], [42, 84], 60) }, line('primary', 3, 'M-33 0h66')),
            fill('gray_400', rect(20, 96, 44, 7, 3.5)),
            fill('gray_300', rect(26, 110, 32, 7, 3.5)),
          ),
        ),
        armInFront,
      ),
    ),
  ),

  /** An arrow jumps over the identity card. */
  SkipAnimation: popupIcon(
    150,
    place({ at: [24, 48], scale: 0.335 }, identityCard),
    place(
      {
        at: keys<Point>([0, [16, 70]], [20, [16, 70]], [50, [60, 30], 'out'], [80, [104, 70], 'in'], [150, [104, 70]]),
        scale: keys([0, 0], [16, 1, 'pop'], [110, 1], [130, 0, 'in']),
      },
      fill('primary', circle(0, 0, 12)),
      line('white', 3.5, 'm-2.500-5 5 5-5 5'),
    ),
  ),
}
