import { animation } from '../animation'
import {
  circle,
  trimmed,
  faded,
  fill,
  keys,
  line,
  place,
  rect,
  type Animation,
  type Part,
  type Point,
} from '../drawing'
import { wordmark, printedText } from '../shapes/text'
import { coin, plane } from '../shapes/things'

/**
 * The upper or lower bar of the menu icon (`side` -1 or 1). It moves to the middle, turns into half of a cross and
 * returns.
 */
function menuBar(y: number, side: -1 | 1): Part {
  const at = (height: number): Point => [31.5, height]
  const [home, out, middle] = [at(y), at(y + side * 7), at(33)]
  return place(
    {
      at: keys([10, home], [20, out], [36, middle], [110, middle], [126, out], [136, home]),
      turn: keys([40, 0], [60, side * 45], [85, side * 45], [105, 0]),
    },
    line('gray_900', 7, 'M-24 0h48'),
  )
}

/** A line that is drawn, stays for a while and is erased from its beginning. */
const written = (from: number, path: string): Part =>
  faded(
    keys([0, 0], [from + 1, 1, 'hold'], [from + 60, 0, 'hold']),
    trimmed(
      { to: keys([from, 0], [from + 16, 1]), from: keys([from + 44, 0], [from + 60, 1]) },
      line('primary', 3, path),
    ),
  )

/**
 * A tag at the left edge of the screen, with a plane that takes off and returns. The left half is outside the screen.
 */
const swaTag = (...name: Part[]) =>
  animation(
    110,
    200,
    180,
    fill('primary_600', rect(0, 10, 107, 184, 34)),
    fill('primary', rect(0, 6, 107, 180, 34)),
    fill('white', circle(80, 38, 19)),
    place(
      {
        at: keys(
          [0, [80, 38]],
          [14, [86, 32], 'out'],
          [28, [80, 38], 'in'],
          [38, [83, 35], 'out'],
          [48, [80, 38], 'in'],
        ),
      },
      place({ at: [0, 0], pin: [60, 34], scale: 0.24 }, plane),
    ),
    ...name,
  )

export const home: Record<string, Animation> = {
  /** Progress 0 shows three bars, progress 0.5 a cross. */
  MenuIconAnimation: animation(
    63,
    66,
    140,
    menuBar(14, -1),
    place(
      { at: [31.5, 33], scale: keys([40, [1, 1]], [50, [0, 1]], [95, [0, 1]], [105, [1, 1]]) },
      line('gray_900', 7, 'M-24 0h48'),
    ),
    menuBar(52, 1),
  ),

  /** The right half is outside the screen until the user pulls the tag. */
  ZolvaTagAnimation: animation(
    110,
    200,
    180,
    fill('primary_600', rect(3, 10, 107, 184, 34)),
    fill('primary', rect(3, 6, 107, 180, 34)),
    place(
      { at: keys([0, [9, 31]], [14, [9, 17], 'out'], [28, [9, 31], 'in'], [38, [9, 26], 'out'], [48, [9, 31], 'in']) },
      place({ scale: 0.66 }, coin),
    ),
    place({ at: [30, 128], turn: -90 }, wordmark('Zolva', 'white', 84, [0, 8])),
  ),

  SwaTagEnAnimation: swaTag(place({ at: [80, 122], turn: 90 }, wordmark('Swiftapply', 'white', 112, [0, 7]))),
  SwaTagTcAnimation: swaTag([...'快申請'].map((letter, i) => printedText(letter, 'white', 27, [80, 92 + i * 34]))),

  /** Lines appear on a document. */
  PdfLoadingAnimation: animation(
    80,
    40,
    90,
    fill('home_bg', 'M28 2h17l12 12v21a3 3 0 0 1-3 3H28a3 3 0 0 1-3-3V5a3 3 0 0 1 3-3z'),
    fill('secondary_500', 'M45 2l12 12h-9a3 3 0 0 1-3-3z'),
    written(0, 'M31 18h20'),
    written(14, 'M31 24.5h20'),
    written(28, 'M31 31h12'),
  ),
}
