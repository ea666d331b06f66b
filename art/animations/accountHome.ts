import { animation } from '../animation'
import { circle, trimmed, faded, fill, keys, line, place, type Animation } from '../drawing'
import { plane } from '../shapes/things'

const ground = [fill('primary_700', circle(85, 89, 62)), fill('white', circle(85, 85, 62))]

export const accountHome: Record<string, Animation> = {
  /** Progress 0 shows an empty bar, progress 1 a full one. */
  BalanceBarAnimation: animation(
    110,
    4,
    100,
    line('primary_300', 4, 'M2 2h106'),
    faded(
      keys([0, 0], [1, 1, 'hold']),
      trimmed({ to: keys([0, 0], [100, 1, 'steady']) }, line('white', 4, 'M2 2h106')),
    ),
  ),

  /** The plane hovers over the button's disc. The button draws its own label below. */
  TransferIdleAnimation: animation(
    170,
    170,
    120,
    ...ground,
    place({ at: keys([0, [85, 70]], [60, [85, 64]], [120, [85, 70]]), pin: [60, 42], scale: 0.6 }, plane),
  ),
  /** The plane takes off. */
  TransferPressAnimation: animation(
    170,
    170,
    30,
    ...ground,
    faded(
      keys([0, 0], [8, 1], [30, 0]),
      place({ at: [64, 84], scale: 0.3 }, line('primary_200', 12, 'M-60 0h70M-40 26h40')),
    ),
    faded(
      keys([16, 1], [28, 0]),
      place({ at: keys([0, [85, 70]], [8, [80, 74]], [30, [150, 34], 'in']), pin: [60, 42], scale: 0.6 }, plane),
    ),
  ),
}
