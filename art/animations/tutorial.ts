/*
 * Draws the three steps of a tutorial as scenes of equal size and length: a card is scanned, a
 * loan is approved, coins fall. `scene` lays the glow behind everything, and `inPhone` and
 * `approval` supply what several steps share. Within a step the parts are independent tracks,
 * which fit together only through their frame numbers.
 */
import { animation } from '../animation'
import { circle, faded, fill, keys, line, place, rect, type Animation, type Part, type Point } from '../drawing'
import { glow } from '../shapes/scenes'
import { armInFront, armBehind, card, coin, phone, screenSky, tick } from '../shapes/things'

/** The length of one tutorial step. */
const FRAMES = 180

const scene = (...parts: Part[]) => animation(200, 200, FRAMES, glow(100, 104, 92), ...parts)

/** Keyframes of a scale: it grows from frame `from` on and shrinks after frame `to`. */
const comes = (from: number, to: number) =>
  keys([0, 0], [from, 0], [from + 12, 1, 'pop'], [to, 1], [to + 10, 0, 'in'], [FRAMES, 0])

/**
 * The disc and the tick share one group, so they grow and shrink as one. From 108 the sign has its
 * full size at 120, starts to shrink at 160 and is gone at 170.
 */
const approval = (at: Point, from: number) =>
  place({ at, scale: comes(from, 160) }, fill('green', circle(0, 0, 22)), line('white', 6, tick))

const portrait: Part[] = [
  fill('white', rect(12, 16, 38, 46, 6)),
  fill('secondary_300', circle(31, 33, 9), 'M17 58c0-10 6-15 14-15s14 5 14 15z'),
  line('white', 6, 'M62 26h52M62 42h40M62 58h28'),
]

const inPhone = (...screen: Part[]) => place({ at: [48, 8], scale: 1.24 }, phone(screenSky, ...screen))

/**
 * In step 1 the scanning line fades out by frame 108, when the approval begins. Its opacity
 * returns to 1 only in the last frame, so that the end matches frame 0 without showing the line
 * early.
 */
export const tutorial: Record<string, Animation> = {
  /** The identity card is scanned. */
  TutorialStep1Animation: scene(
    inPhone(
      place({ at: [11, 38], scale: 0.47 }, card(portrait)),
      line('secondary', 3, 'M8 42v-8h8M76 42v-8h-8M8 74v8h8M76 74v8h-8'),
      faded(
        keys([0, 1], [100, 1], [108, 0], [FRAMES - 1, 0], [FRAMES, 1]),
        place(
          { at: keys<Point>([0, [0, 38]], [50, [0, 78]], [100, [0, 38]], [FRAMES, [0, 38]]) },
          line('primary', 3, 'M10 0h64'),
        ),
      ),
      approval([42, 110], 108),
    ),
  ),

  /** The loan is approved. */
  TutorialStep2Animation: scene(
    place(
      { at: keys<Point>([0, [24, 24]], [90, [24, 16]], [FRAMES, [24, 24]]), scale: 0.76 },
      armBehind,
      place(
        { at: [58, 16] },
        phone(
          screenSky,
          fill('gray_400', rect(20, 84, 44, 7, 3.5)),
          fill('gray_300', rect(26, 98, 32, 7, 3.5)),
          approval([42, 50], 30),
        ),
      ),
      armInFront,
    ),
  ),

  /** The money arrives. */
  TutorialStep3Animation: scene(
    inPhone(fill('gray_400', rect(20, 96, 44, 7, 3.5)), fill('gray_300', rect(26, 110, 32, 7, 3.5))),
    [0, 1, 2].map(i => {
      // The coins start at 10, 38 and 66 and land 26 frames later, so each one lies still before
      // the next starts to fall.
      const start = 10 + i * 28
      // Each coin rests 10 units above the one before, at y 84, 74 and 64, which makes a stack.
      const rest: Point = [100, 84 - i * 10]
      // The coins fade out together between 150 and 164. At frame 0 they are opaque again, but
      // wait above the upper edge at y -34.
      return place(
        {
          at: keys<Point>([0, [100, -34]], [start, [100, -34]], [start + 26, rest, 'in'], [FRAMES, rest]),
          pin: [32, 32],
          scale: 0.62,
        },
        faded(keys([0, 1], [150, 1], [164, 0], [FRAMES, 0]), coin),
      )
    }),
  ),
}
