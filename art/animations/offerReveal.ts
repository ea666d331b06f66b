import { faded, fill, keys, line, place, rect, type Animation, type Part, type Point } from '../drawing'
import { glow } from '../shapes/scenes'
import { card, cloud, coin, star } from '../shapes/things'
import { hillsInFront, hillsBehind, lights, towersLeft, towersRight } from '../shapes/town'

/** Creates an animation of six seconds. The app plays some of them faster. */
const reveal = (width: number, height: number, ...parts: Part[]): Animation => ({
  width,
  height,
  frames: 180,
  rate: 29.97,
  parts,
})

const drifting = (from: Point, to: Point, scale: number) =>
  place({ at: keys<Point>([0, from], [180, to, 'out']), scale }, cloud)

/**
 * A sky over a town, which the offer soon covers. The drawing is larger than the picture, for screens with other
 * proportions.
 */
function sky(width: number, height: number) {
  const [scale, ground] = [(width + 40) / 390, height * 0.6]
  return reveal(
    width,
    height,
    fill('sky', rect(-600, -600, width + 1200, height + 1200)),
    place({ at: [width / 2, height * 0.24] }, glow(0, 0, width * 0.46)),
    drifting([-width * 0.3, height * 0.07], [width * 0.03, height * 0.07], width / 460),
    drifting([width * 1.05, height * 0.13], [width * 0.7, height * 0.13], width / 400),
    place(
      { at: keys<Point>([0, [-20, ground + height * 0.12]], [45, [-20, ground], 'out']), scale },
      fill('secondary_300', hillsBehind),
      fill('white', ...towersLeft, ...towersRight),
      fill('secondary_200', lights),
      fill('secondary_500', hillsInFront, rect(-200, 184, 790, 400)),
    ),
  )
}

const bankCard = card(
  fill('gold_light', rect(16, 18, 24, 18, 4)),
  fill('white', rect(16, 54, 52, 7, 3.5), rect(76, 54, 22, 7, 3.5)),
)

/** A star that lights up for a moment after the card has passed. */
const spark = ([x, y]: Point, size: number, start: number) =>
  place(
    { at: [x, y], scale: keys([0, 0], [start, 0], [start + 12, 1, 'pop'], [start + 26, 1], [start + 42, 0, 'in']) },
    fill('gold', star(0, 0, size)),
  )

/** A card flies across the screen. The last frame is empty. */
function slash(width: number, height: number) {
  const [from, to]: Point[] = [
    [-width * 0.5, height * 0.86],
    [width * 1.5, height * 0.14],
  ]
  const at = (part: number): Point => [from![0] + (to![0] - from![0]) * part, from![1] + (to![1] - from![1]) * part]
  const angle = (Math.atan2(to![1] - from![1], to![0] - from![0]) * 180) / Math.PI
  const [length, thick] = [Math.hypot(width * 2, height * 0.72), height / 34]
  const blade = `M0 0Q${length / 2} ${-thick} ${length} 0Q${length / 2} ${thick} 0 0z`
  return reveal(
    width,
    height,
    place(
      { at: from, turn: angle, scale: keys<Point>([0, [0, 1]], [8, [0, 1]], [52, [1, 1], 'out'], [74, [1, 0], 'in']) },
      fill('white', blade),
    ),
    place(
      { at: keys<Point>([0, from!], [6, from!], [52, to!]), pin: [66, 42], scale: width / 330, turn: angle + 8 },
      bankCard,
    ),
    ...[0.32, 0.42, 0.5, 0.6, 0.68].map((part, i) => {
      const [x, y] = at(part)
      return spark([x, y + (i % 2 ? 1 : -1) * height * 0.05], width / (i % 2 ? 30 : 20), 30 + i * 8)
    }),
  )
}

/** The upper edge of the white card with the offer. The hand rises from behind it. */
const EDGE = 912

const finger = (y: number, width: number): Part => {
  const path = rect(-20, y, width, 62, 31)
  return [fill('gold', path), line('gold_light', 6, path)]
}

/** A fist with its thumb up. The wrist is at 0, 0. */
const goldenHand: Part[] = [
  fill('primary', rect(-104, 40, 190, 420, 10)),
  fill('primary_600', rect(20, 40, 66, 420, 10)),
  fill('primary_200', rect(-116, 14, 214, 56, 26)),
  fill('primary_50', rect(-116, 6, 214, 50, 25)),
  fill('gold_dark', 'M-96-10c-22-52-18-112 10-146 30-36 44-74 46-122 2-34 22-50 44-46 30 6 40 40 34 84l-10 62H70v168z'),
  fill('gold', 'M-96-10c-22-52-18-112 10-146 30-36 44-74 46-122 2-34 22-50 44-46 22 6 28 40 20 84l-16 74-10 156z'),
  finger(-182, 142),
  finger(-124, 152),
  finger(-66, 136),
]

const tossed = (to: Point, size: number, start: number) =>
  place(
    {
      at: keys<Point>([0, [728, EDGE + 80]], [start, [728, EDGE + 80]], [start + 22, to, 'out']),
      pin: [32, 32],
      scale: size,
      turn: keys([0, -60], [start, -60], [start + 30, 0, 'out']),
    },
    coin,
  )

const twinkle = (x: number, y: number, size: number, start: number) =>
  place(
    { at: [x, y], scale: keys([0, 0], [start, 0], [start + 12, 1, 'pop'], [start + 60, 0.7], [180, 1]) },
    fill('gold', star(0, 0, size)),
  )

/** Animations that introduce the loan offer. */
export const offerReveal: Record<string, Animation> = {
  OfferSkyPhoneAnimation: sky(1080, 1920),
  OfferSkyTabletAnimation: sky(835, 1112),
  OfferSlashPhoneAnimation: slash(1080, 1920),
  OfferSlashTabletAnimation: slash(835, 1112),

  /** A hand and coins rise from behind the card with the offer. */
  OfferHandAnimation: reveal(
    1456,
    1198,
    place(
      { window: rect(0, 0, 1456, EDGE) },
      tossed([430, 790], 2.3, 14),
      tossed([1030, 770], 2.6, 18),
      tossed([1230, 850], 1.7, 22),
      tossed([250, 862], 1.5, 24),
      place({ at: keys<Point>([0, [728, EDGE + 480]], [24, [728, EDGE - 100], 'pop']), scale: 1 }, goldenHand),
    ),
    twinkle(560, 620, 34, 34),
    twinkle(900, 600, 26, 42),
    twinkle(1130, 640, 20, 50),
  ),

  /** Arrows on the thumb of a slider, in the direction to slide. */
  SlideThumbAnimation: {
    ...{ width: 48, height: 48, frames: 90, rate: 60 },
    parts: [0, 1].map(i =>
      faded(
        keys([0, 0.4], [10 + i * 14, 0.4], [28 + i * 14, 1], [62 + i * 8, 1], [90, 0.4]),
        place(
          { at: keys<Point>([0, [17 + i * 10, 24]], [36 + i * 8, [20 + i * 10, 24]], [90, [17 + i * 10, 24]]) },
          line('white', 4, 'M-3-7 4 0-3 7'),
        ),
      ),
    ),
  },
}
