/*
 * Draws the login icons and the scenery of the landing screen. The icons are line drawings of 24 x
 * 24 that take their inks as arguments and are centred on a disc. The scenery consists of a ground
 * for phones and a wider one for tablets, plus three pieces of furniture as separate pictures. In
 * `ground` the white panel is painted last and hides the lower part of the hills.
 */
import { circle, fill, line, place, rect, type Ink, type Part } from '../drawing'
import { picture, type Picture } from '../picture'
import { coin, tick } from '../shapes/things'
import { hillsInFront, hillsBehind } from '../shapes/town'

/** A face for the login by face recognition, 24 x 24. */
const face = (ink: Ink, smile: Ink): Part[] => [
  line(ink, 1.8, 'M3 8V6a3 3 0 0 1 3-3h2M16 3h2a3 3 0 0 1 3 3v2M21 16v2a3 3 0 0 1-3 3h-2M8 21H6a3 3 0 0 1-3-3v-2'),
  line(ink, 1.8, 'M8.5 9v1M15.5 9v1M12.3 9v3.6h-1'),
  line(smile, 1.8, 'M8.5 15.5c2 1.6 5 1.6 7 0'),
]
/**
 * Uses the same 24 x 24 grid and line width as `face`, so that both icons look alike on the disc.
 * `heart` colours the innermost line, as `smile` does the mouth.
 */
const finger = (ink: Ink, heart: Ink): Part[] => [
  line(
    ink,
    1.8,
    'M5 17c1-2 1-3.5 1-5a6 6 0 0 1 12 0c0 2 0 4-.6 6M8.2 20c1-2.5 1-5 1-8a2.8 2.8 0 0 1 5.6 0c0 3-.2 6-1.2 9',
  ),
  line(ink, 1.8, 'M4 8a9 9 0 0 1 16 0'),
  line(heart, 1.8, 'M12 12c0 3.5-.2 6.5-1.2 9'),
]
/**
 * The pin 12, 12 is the middle of a sign of 24 x 24, which therefore lands in the middle of the
 * disc. The scale keeps the proportions at any size: for 44 it is 1.1, so the sign is 26.4 wide.
 */
const onDisc = (size: number, ...sign: Part[]) =>
  picture(
    size,
    size,
    fill('primary_50', circle(size / 2, size / 2, size / 2)),
    place({ at: [size / 2, size / 2], pin: [12, 12], scale: size / 40 }, ...sign),
  )

/**
 * Hills above the white panel of the landing screen. The panel begins 90 below the top. `ranges` are the left edges of
 * the repeated drawing.
 */
const ground = (width: number, ...ranges: number[]) =>
  picture(
    width,
    435,
    ranges.map(x => place({ at: [x, -18] }, fill('primary_100', hillsBehind), fill('primary_200', hillsInFront))),
    fill('white', `M0 118a28 28 0 0 1 28-28h${width - 56}a28 28 0 0 1 28 28v317H0z`),
  )

/**
 * The tablet ground repeats the hills every 390 units, from -90 to 300 and 690, so the last copy
 * reaches 1080 and covers the width of 984. `Biometrics` repeats the layout of `onDisc` for a size
 * of 50, where 50 / 40 = 1.25, because a badge has to lie on top. The wheel of the safe has three
 * spokes through 60, 106, each reaching 16 from there.
 */
export const login: Record<string, Picture> = {
  FaceLogin: onDisc(44, face('gray_900', 'primary')),
  FingerLogin: onDisc(44, finger('gray_900', 'primary')),
  /** For biometric logins of any kind. */
  Biometrics: picture(
    50,
    50,
    fill('primary_50', circle(25, 25, 25)),
    place({ at: [25, 25], pin: [12, 12], scale: 1.25 }, face('gray_900', 'primary')),
    fill('green', circle(41, 41, 9)),
    place({ at: [41.5, 41], scale: 0.36 }, line('white', 6, tick)),
  ),

  LandingGround: ground(390, 0),
  LandingGroundTablet: ground(984, -90, 300, 690),

  /** A safe with a coin above it. */
  LandingLocker: picture(
    150,
    176,
    place({ at: [43, 4] }, coin),
    fill('gray_900', rect(18, 160, 24, 16, 4), rect(104, 160, 24, 16, 4)),
    fill('secondary', rect(0, 46, 150, 120, 18)),
    fill('sea_dark', 'M126 46h6a18 18 0 0 1 18 18v84a18 18 0 0 1-18 18h-6z'),
    fill('secondary_400', rect(14, 62, 100, 88, 10)),
    fill('secondary_600', 'M104 62a10 10 0 0 1 10 10v68a10 10 0 0 1-10 10z'),
    fill('white', rect(8, 78, 10, 16, 5), rect(8, 118, 10, 16, 5)),
    fill('white', circle(60, 106, 24)),
    line('gray_900', 4, 'M60 90v32M46.1 98l27.8 16M46.1 114l27.8-16'),
    fill('primary', circle(60, 106, 7)),
    fill('gray_900', rect(38, 46, 74, 6, 3)),
  ),
  LandingCabinet: picture(
    96,
    130,
    fill('green_dark', 'M50 54c0-20 8-30 22-34 2 18-6 30-22 34z'),
    fill('green', 'M50 54C50 30 42 14 26 8c-6 22 4 40 24 46zM50 56c-8-14-20-18-32-14 4 12 16 18 32 14z'),
    fill('primary_300', 'M36 52h28l-4 20H40z'),
    fill('primary_400', 'M54 52h10l-4 20h-8z'),
    fill('gray_900', rect(10, 118, 8, 12, 3), rect(78, 118, 8, 12, 3)),
    fill('white', rect(0, 70, 96, 52, 8)),
    fill('primary_100', 'M80 70h8a8 8 0 0 1 8 8v36a8 8 0 0 1-8 8h-8z'),
    line('primary_100', 2, 'M8 96h66'),
    fill('primary', rect(32, 80, 18, 5, 2.5), rect(32, 105, 18, 5, 2.5)),
  ),
  LandingChair: picture(
    104,
    112,
    fill('gray_900', rect(16, 96, 8, 16, 3), rect(80, 96, 8, 16, 3)),
    fill('primary_400', rect(14, 0, 76, 84, 22)),
    fill('primary_300', 'M36 0h32v60H14V22A22 22 0 0 1 36 0z'),
    fill('primary_200', rect(16, 54, 72, 26, 8)),
    fill('primary_400', rect(0, 40, 24, 62, 12), rect(80, 40, 24, 62, 12), rect(10, 74, 84, 28, 8)),
    fill('primary_300', rect(0, 40, 16, 62, 8), rect(80, 40, 14, 62, 7), rect(10, 74, 74, 28, 8)),
  ),
}
