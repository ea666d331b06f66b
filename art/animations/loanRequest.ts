import { animation } from '../animation'
import { circle, fill, keys, line, place, rect, type Animation, type Part, type Point } from '../drawing'
import { coin } from '../shapes/things'

/** Ten seconds: the bag is shaken, then rests. */
const CYCLE = 600

/** A money bag. Its neck is at 0, 0. */
const moneyBag: Part[] = [
  fill('sea_dark', 'M-17-33q8 6 17 0 9 6 17 0L9 0H-9z'),
  fill('secondary', 'M-9 0H9c21 14 33 34 31 54-2 17-17 24-40 24s-38-7-40-24C-42 34-30 14-9 0z'),
  fill('sea_dark', 'M9 0c21 14 33 34 31 54-2 17-17 24-40 24 22-10 28-46 9-78z'),
  line('gold_light', 5, 'M-9 1H9'),
  place({ at: [-3, 42], pin: [32, 32], scale: 0.62 }, coin),
]

const finger = (y: number, width: number): Part => {
  const path = rect(-14, y, width, 10, 5)
  return [fill('white', path), line('primary_200', 1.5, path)]
}
const sleeve: Part[] = [
  fill('primary', 'M40-22 140-35V37L40 22z'),
  fill('primary_600', 'M40 4l100 7v26L40 22z'),
  fill('primary_200', rect(34, -25, 13, 50, 6)),
]
const palm = fill('primary_100', 'M-2-19H30a8 8 0 0 1 8 8v22a8 8 0 0 1-8 8H4z')

const HAND: Point = [55, 52]
/** The round control in which the animation is shown. It hides the end of the sleeve. */
const DIAL = circle(55, 134, 134)

const SHAKE = [8, 20, 32, 44, 56]
const shaken = (by: number) =>
  keys([0, 0], ...SHAKE.map((frame, i): [number, number] => [frame, (i % 2 ? by : -by) * (1 - i / 6)]), [72, 0])
const lifted = keys<Point>(
  [0, HAND],
  ...SHAKE.map((frame, i): [number, Point] => [frame, [HAND[0], HAND[1] - (i % 2 ? 0 : 5)]]),
  [72, HAND],
)

/**
 * The resting places of the coins beside the bag, in groups. The larger the requested amount, the more groups the app
 * shows.
 */
const HEAP: Point[][] = [
  [[121, 150]],
  [[253, 150]],
  [[146, 152]],
  [
    [229, 152],
    [278, 151],
  ],
  [
    [134, 128],
    [97, 151],
  ],
  [
    [241, 128],
    [266, 129],
  ],
]
const RADIUS = 13

/** A coin that hops at the start of each loop. `delay` is in frames. */
const hopping = ([x, y]: Point, delay: number) =>
  place(
    {
      at: keys<Point>(
        [delay, [x, y]],
        [delay + 14, [x, y - 18], 'out'],
        [delay + 28, [x, y], 'in'],
        [delay + 35, [x, y - 5], 'out'],
        [delay + 42, [x, y], 'in'],
      ),
      pin: [32, 32],
      scale: RADIUS / 29,
    },
    coin,
  )

const coins = (heap: Point[]) => animation(375, 180, CYCLE, ...heap.map((rest, i) => hopping(rest, i * 5)))

/** Animations inside the round control for the loan amount. */
export const loanRequest: Record<string, Animation> = {
  MoneyBagAnimation: animation(
    250,
    145,
    CYCLE,
    place(
      { window: DIAL },
      place({ at: lifted }, sleeve, palm, place({ turn: shaken(9) }, moneyBag), [
        finger(-20, 34),
        finger(-10, 37),
        finger(0, 36),
        finger(10, 32),
      ]),
    ),
  ),
  ...Object.fromEntries(HEAP.map((heap, i) => [`Coins${i + 1}Animation`, coins(heap)])),
}
