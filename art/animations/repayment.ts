import { animation } from '../animation'
import { faded, keys, line, place, type Animation } from '../drawing'

const LENGTH = 90

/** Two arrows that move one after the other. `from` is their first position, `way` the distance. */
const arrows = (path: string, from: number, way: number) =>
  [0, 12].map((wait, index) =>
    faded(
      keys([0, 0], [wait, 0], [wait + 20, 1], [wait + 44, 1], [wait + 64, 0], [LENGTH, 0]),
      place(
        { at: keys([0, [0, from]], [wait, [0, from]], [wait + 64, [0, from + way]], [LENGTH, [0, from + way]]) },
        line(index ? 'primary_300' : 'primary', 4, path),
      ),
    ),
  )

export const repayment: Record<string, Animation> = {
  /** Shows that the list continues below. */
  MoreBelowAnimation: animation(48, 32, LENGTH, ...arrows('m14 2 10 7L34 2', 4, 14)),
  /** Shows that the list continues above. */
  MoreAboveAnimation: animation(48, 32, LENGTH, ...arrows('m14 9 10-7 10 7', 18, -14)),
}
