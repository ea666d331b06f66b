import { animation, popupIcon } from '../animation'
import {
  moveAlong,
  circle,
  trimmed,
  faded,
  fill,
  keys,
  line,
  place,
  rect,
  sway,
  type Animation,
  type Part,
  type Point,
} from '../drawing'
import { splash } from '../shapes/scenes'
import { armInFront, armBehind, coin, phone, screenSky, plane, PLANE_ANGLE } from '../shapes/things'

/** A phone on which an approval appears. */
const approving = phone(
  screenSky,
  place({ at: [42, 50], scale: keys([30, 0], [38, 1, 'pop']) }, fill('green', circle(0, 0, 22))),
  trimmed({ to: keys([36, 0], [44, 1, 'out']) }, line('white', 6, 'm32 50 7 7 14-14')),
  fill('gray_400', rect(20, 84, 44, 7, 3.5)),
  fill('gray_300', rect(26, 98, 32, 7, 3.5)),
)

/**
 * The animation at the start of the app. It ends like the splash screen's background, so only the app's name seems to
 * appear when it fades. The app shows it up to frame 78.
 */
const launch = animation(
  1080,
  1920,
  89,
  splash.ground,
  place({ at: splash.glowAt, scale: keys([0, 0.6], [22, 1, 'pop']) }, splash.glow),
  place({ at: keys([0, [-260, 0]], [40, [0, 0], 'out']) }, splash.clouds[0]!),
  place({ at: keys([0, [300, 0]], [44, [0, 0], 'out']) }, splash.clouds[1]!),
  place({ at: keys([0, [0, 260]], [18, [0, 0], 'out']) }, splash.hills),
  place({ at: keys([4, [0, 460]], [26, [0, 0], 'out']) }, splash.town),
  place(
    { at: keys([8, [250, 1500]], [28, [250, 560], 'pop'], [56, [250, 560]], [74, [250, 1500], 'in']) },
    place({ scale: 2.9 }, armBehind, place({ at: [58, 16] }, approving), armInFront),
  ),
  place({ at: keys([0, [0, 200]], [16, [0, 0], 'out']) }, splash.floor),
  place(
    {
      ...moveAlong('M-160 1180C120 1330 480 1330 700 1180S960 420 560 400 120 980 400 1130 860 980 1300 260', 6, 70, {
        steps: 26,
        nose: PLANE_ANGLE,
      }),
      pin: [60, 40],
    },
    place({ scale: 2, pin: [60, 40] }, plane),
  ),
)

/** Both progress bars of the splash screen have the same position, so that one can replace the other. */
const track = 'M170 300h960'
const bar = (frames: number, from: Part) => animation(1300, 600, frames, line('primary_50', 64, track), from)
/** Hidden while its length is 0, because some players would draw its round ends. */
const filling = line('primary_400', 64, track)

const arrow = line('white', 4, 'M14 25h20M26 16l9 9-9 9')

export const ui: Record<string, Animation> = {
  AppLaunchAnimation: { ...launch, rate: 50 },

  /** Frame 0 shows the empty track. */
  LoadingArmBarAnimation: bar(
    103,
    faded(keys([0, 0], [1, 1, 'hold']), trimmed({ to: keys([0, 0], [96, 1]) }, filling)),
  ),
  /** The bar fills from the left, then empties from the left. */
  SplashProgressBarAnimation: bar(
    120,
    faded(
      keys([0, 0], [1, 1, 'hold'], [119, 0, 'hold']),
      trimmed({ to: keys([0, 0], [64, 1]), from: keys([60, 0], [119, 1]) }, filling),
    ),
  ),

  LoadingDotsAnimation: animation(
    80,
    40,
    60,
    (['primary', 'primary_400', 'primary_300'] as const).map((ink, i) => {
      const start = 6 + 8 * i
      const hop = keys<Point>([start, [0, 0]], [start + 12, [0, -14], 'out'], [start + 26, [0, 0], 'in'])
      return place({ at: [16 + 24 * i, 26] }, place({ at: hop }, fill(ink, circle(0, 0, 6))))
    }),
  ),

  /** The upper edge of a popup: nearly flat at first, round from frame 20 on. */
  PopUpRoundedTopAnimation: {
    ...animation(
      320,
      30,
      30,
      fill(
        'white',
        keys(
          [0, 'M0 30C14 27 34 23.5 64 23.5L256 23.5C286 23.5 306 27 320 30z'],
          [20, 'M0 30C0 13 12 2 28 2L292 2C308 2 320 13 320 30z'],
        ),
      ),
    ),
    rate: 29.97,
  },

  /** Frame 0 is empty. The animation takes 800 ms. */
  TickAnimation: animation(
    36,
    36,
    48,
    place(
      { at: [18, 18], pin: [18, 18], scale: keys([0, 0.8], [30, 1, 'pop']) },
      faded(
        keys([0, 0], [2, 1, 'hold']),
        trimmed({ to: keys([1, 0], [30, 1]) }, line('white', 4, 'm9 18.5 6.5 6.5L27.5 12')),
      ),
    ),
  ),

  FloatButtonEnabledAnimation: animation(
    50,
    50,
    90,
    fill('primary', rect(0, 0, 50, 50, 12)),
    place({ at: keys([0, [0, 0]], [16, [5, 0], 'out'], [34, [0, 0]], [48, [3, 0], 'out'], [64, [0, 0]]) }, arrow),
  ),
  FloatButtonDisabledAnimation: animation(50, 50, 2, fill('gray_400', rect(0, 0, 50, 50, 12)), arrow),

  /** The thumb of a slider. It is drawn a quarter turn ahead, because the app starts with it turned to the left. */
  DollarThumb: animation(
    90,
    90,
    90,
    place({ at: [45, 45], scale: sway(0.82, 1, 90) }, faded(0.35, fill('gold_light', circle(0, 0, 42)))),
    fill('white', circle(45, 45, 31)),
    place({ at: [45, 45], pin: [32, 31], scale: 0.92, turn: 90 }, coin),
  ),

  TimeoutAnimation: popupIcon(
    180,
    place(
      { at: [60, 62], turn: keys([120, 0], [126, -6], [134, 6], [142, -5], [150, 4], [158, 0]) },
      line('primary_600', 7, 'M-20 34l-6 8M20 34l6 8'),
      fill('primary', circle(-27, -31, 12), circle(27, -31, 12)),
      fill('primary_600', circle(0, 0, 38)),
      fill('primary', 'M-38-2a38 38 0 0 1 76 0 38 38 0 0 1-76 0z'),
      fill('white', circle(0, 0, 29)),
      line('gray_400', 3, 'M0-23v2M23 0h-2M0 23v-2M-23 0h2'),
      place({ turn: keys([0, 0], [180, 360, 'steady']) }, line('gray_900', 4, 'M0 0v-18')),
      line('gray_900', 4, 'M0 0h11'),
      fill('primary', circle(0, 0, 4)),
    ),
  ),

  QuitAnimation: popupIcon(
    150,
    fill('white', rect(28, 20, 52, 78, 6)),
    fill('sea_dark', rect(34, 26, 40, 72, 2)),
    place(
      { at: keys([24, [50, 62]], [50, [84, 62], 'out'], [96, [84, 62]], [120, [50, 62], 'in']) },
      [12, 6].map(width => line(width > 6 ? 'white' : 'primary', width, 'M-8 0h24M8-9l9 9-9 9')),
    ),
    place(
      { at: [34, 26], scale: keys([0, [1, 1]], [26, [0.34, 1]], [116, [0.34, 1]], [142, [1, 1]]) },
      fill('secondary', rect(0, 0, 40, 72, 2)),
      fill('white', circle(33, 38, 3)),
    ),
    line('secondary_500', 5, 'M16 98h88'),
  ),
}
