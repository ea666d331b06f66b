import { popupIcon } from '../animation'
import { circle, fill, keys, line, place, rect, type Animation, type Ink, type Part, type Point } from '../drawing'
import { plane, tick } from '../shapes/things'

/** A document, 40 x 50. */
const sheet = (ink: Ink): Part[] => [
  fill('white', rect(0, 0, 40, 50, 5)),
  fill(ink, rect(7, 8, 17, 5, 2.5)),
  fill('gray_400', rect(7, 19, 26, 4, 2), rect(7, 27, 26, 4, 2), rect(7, 35, 16, 4, 2)),
]

/** A document that rises from the folder and sinks back. */
const filed = (ink: Ink, x: number, y: number, turn: number, start: number) =>
  place(
    {
      at: keys<Point>([0, [x, 96]], [start, [x, 96]], [start + 30, [x, y], 'out'], [170, [x, y]], [200, [x, 96], 'in']),
      turn,
      pin: [20, 25],
    },
    sheet(ink),
  )

/** Animations about supporting documents. */
export const documents: Record<string, Animation> = {
  DocumentsAnimation: popupIcon(
    210,
    fill('secondary_800', 'M22 50a5 5 0 0 1 5-5h20l7 7h39a5 5 0 0 1 5 5v37H22z'),
    place({ window: rect(0, 0, 120, 92) }, filed('secondary', 72, 46, 8, 46), filed('primary', 50, 48, -7, 10)),
    fill('secondary', 'M18 66a4 4 0 0 1 4-4h76a4 4 0 0 1 4 4l-4 28a6 6 0 0 1-6 5H28a6 6 0 0 1-6-5z'),
    fill('white', rect(48, 76, 24, 6, 3)),
  ),

  /** The documents have arrived, and a plane flies off. */
  DocumentsSentAnimation: popupIcon(
    120,
    place({ at: [56, 56], pin: [20, 25], scale: keys([0, 0], [6, 0], [26, 1.2, 'pop']) }, sheet('primary')),
    place(
      { at: [84, 84], scale: keys([0, 0], [30, 0], [48, 1, 'pop']) },
      fill('white', circle(0, 0, 19)),
      fill('green', circle(0, 0, 16)),
      place({ scale: 0.7 }, line('white', 6, tick)),
    ),
    place(
      { window: circle(60, 60, 56) },
      place(
        { at: keys<Point>([0, [-60, 90]], [44, [-60, 90]], [110, [130, 0], 'steady']) },
        place({ scale: 0.4 }, plane),
      ),
    ),
  ),
}
