/*
 * Provides pictures for the general frame of the app: splash, screen and popup edges, toasts and
 * the audio player. Shadows are stacks of faint black copies, so their strength depends on both
 * the opacity and the number of copies.
 */
import { circle, faded, fill, line, place, rect } from '../drawing'
import { coverPicture, picture, stretchPicture, type Picture } from '../picture'
import { splashGround } from '../shapes/scenes'
import { wordmark } from '../shapes/text'

/**
 * Gives a full white disc, so discs laid over each other get brighter where they overlap.
 */
const ring = (size: number, opacity: number) =>
  picture(size, size, faded(opacity, fill('white', circle(size / 2, size / 2, size / 2))))

/**
 * Used in stretched pictures, so the corners change with the box: at twice the width and the same
 * height they are 60 wide and still 30 high.
 */
const top = 'M0 30C0 13 13 0 30 0h315c17 0 30 13 30 30z'
/** The last frame of `PopUpRoundedTopAnimation`. */
const popUpTop = 'M0 30C0 13 12 2 28 2h264c16 0 28 11 28 28z'

/** A white shape with a shadow, for a white background. */
const hanging = (path: string) => [
  ...[8, 7, 6, 5, 4, 3, 2, 1].map(drop => place({ at: [0, drop] }, faded(0.022, fill('black', path)))),
  fill('white', path),
]

/**
 * `hanging` drops its shadow by up to 8, so the player pictures are 8 higher than their shapes: 22
 * + 8 = 30 and 28 + 8 = 36. A longer shadow needs a higher picture. In the frame shadows, the
 * strip added to the path continues the shape below its flat end at 30.
 */
export const ui: Record<string, Picture> = {
  SplashBackground: coverPicture(1080, 1920, splashGround),
  TallyraWordmark: picture(200, 80, wordmark('Tallyra', 'primary', 188, [100, 54])),

  // Frame of a screen
  RoundedTop: stretchPicture(375, 30, fill('white', top)),
  RoundedTopShadow: stretchPicture(
    375,
    40,
    ...[0, 2, 4, 6, 8].map(rise => place({ at: [0, rise] }, faded(0.018, fill('black', top + 'M0 30h375v10H0z')))),
    place({ at: [0, 10] }, fill('white', top)),
  ),
  /** The shadow behind the upper edge of a popup. It reaches 12 above the edge. */
  PopUpShadow: stretchPicture(
    320,
    42,
    ...[0, 2, 4, 6, 8, 10].map(rise =>
      place({ at: [0, 12 - rise] }, faded(0.014, fill('black', popUpTop + 'M0 30h320v12H0z'))),
    ),
  ),
  RingOuter: ring(250, 0.08),
  RingMiddle: ring(190, 0.1),
  RingInner: ring(125, 0.12),

  // Toasts
  ToastSuccess: picture(20, 20, fill('green', circle(10, 10, 10)), line('white', 2.2, 'm5.8 10.2 2.9 2.9 5.5-5.7')),
  ToastError: picture(20, 20, fill('primary', circle(10, 10, 10)), line('white', 2.2, 'M10 5.5v5M10 14.2v.01')),

  // Audio player
  PlayerTab: picture(84, 30, ...hanging('M0 0c14 0 16 22 32 22h20C68 22 70 0 84 0z')),
  PlayerPanel: stretchPicture(276, 36, ...hanging('M0 0c21 0 21 28 42 28h192c21 0 21-28 42-28z')),
  PlayerThumb: picture(12, 12, fill('primary', circle(6, 6, 6)), fill('white', circle(6, 6, 2))),

  ScrollMarker: picture(
    20,
    34,
    fill('primary_600', rect(0, 2, 20, 32, 10)),
    fill('primary', rect(0, 0, 20, 32, 10)),
    line('white', 2, 'm6.5 12 3.5-3.5L13.5 12M6.5 20l3.5 3.5 3.5-3.5'),
  ),
}
