import { popupIcon } from '../animation'
import { circle, fill, keys, line, place, rect, type Animation, type Point } from '../drawing'
import { bank, star, tick } from '../shapes/things'

const twinkle = (x: number, y: number, size: number, start: number) =>
  place({ at: [x, y], scale: keys([0, 0], [start, 0], [start + 14, 1, 'pop']) }, fill('gold', star(0, 0, size)))

/** Animations about the customer's bank account. They play once and show their last frame. */
export const bankAccount: Record<string, Animation> = {
  AccountConfirmedAnimation: popupIcon(
    120,
    place({ pin: [60, 92], scale: keys<Point>([0, [1, 0]], [24, [1, 1], 'pop']) }, bank),
    place(
      { at: [90, 86], scale: keys([0, 0], [34, 0], [52, 1, 'pop']) },
      fill('white', circle(0, 0, 21)),
      fill('green', circle(0, 0, 18)),
      place({ scale: 0.8 }, line('white', 6, tick)),
    ),
    twinkle(26, 30, 9, 54),
    twinkle(96, 30, 7, 62),
    twinkle(18, 70, 5, 70),
  ),

  /** A document drops into the bank and is examined with a magnifying glass. */
  ProofUploadedAnimation: popupIcon(
    150,
    place(
      { window: rect(0, 0, 120, 36) },
      place(
        { at: keys<Point>([0, [44, -46]], [26, [44, -6], 'out'], [46, [44, -6]], [72, [44, 44], 'in']) },
        fill('white', rect(0, 0, 32, 40, 4)),
        fill('primary', rect(6, 7, 14, 4, 2)),
        fill('gray_400', rect(6, 16, 20, 3, 1.5), rect(6, 23, 20, 3, 1.5), rect(6, 30, 12, 3, 1.5)),
      ),
    ),
    bank,
    place(
      { at: keys<Point>([0, [150, 90]], [76, [150, 90]], [98, [84, 78], 'out'], [150, [78, 82]]) },
      line('primary', 7, 'M12 12l13 13'),
      fill('secondary_100', circle(0, 0, 15)),
      line('primary', 5, circle(0, 0, 15)),
      line('white', 3, 'M-8-3a9 9 0 0 1 6-6'),
    ),
  ),
}
