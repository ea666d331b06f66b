/*
 * Collects the pictures shared by many kinds of screen: splash, wordmarks, rounded frame, toasts
 * and player parts. Soft shadows are made of several faint copies of a shape, each shifted a
 * little, with the white shape on top.
 */
import { circle, faded, fill, line, place, rect } from '../hand'
import { covering, picture, stretching, type Picture } from '../picture'
import { splashGround } from '../shapes/scenes'
import { lettering } from '../shapes/text'

/**
 * Despite its name this is a filled disc, with `size` as its diameter. Nothing is cut out of the
 * middle.
 */
const ring = (size: number, opacity: number) =>
  picture(size, size, faded(opacity, fill('white', circle(size / 2, size / 2, size / 2))))

/**
 * The corners take 30 on either side of a straight edge of 315, which makes 375. The shape ends
 * flat at y = 30.
 */
const top = 'M0 30C0 13 13 0 30 0h315c17 0 30 13 30 30z'

/**
 * In `RoundedTopShadow` the five copies overlap more towards the white edge, where their opacity
 * adds up to about 0.087. The extra strip below each copy lengthens it by 10. The white shape is
 * 10 lower and ends at 40, the height of the picture.
 */
export const kit: Record<string, Picture> = {
  SplashBackground: covering(1080, 1920, splashGround),
  TallyraWordmark: picture(200, 80, lettering('Tallyra', 'primary', 188, [100, 54])),
  SwiftapplyWordmark: picture(200, 60, lettering('Swiftapply', 'primary', 192, [100, 40])),
  ZolvaWordmark: picture(120, 60, lettering('Zolva', 'secondary', 112, [60, 42])),

  // Frame of a screen
  RoundedTop: stretching(375, 30, fill('white', top)),
  RoundedTopShadow: stretching(
    375,
    40,
    ...[0, 2, 4, 6, 8].map(rise => place({ at: [0, rise] }, faded(0.018, fill('black', top + 'M0 30h375v10H0z')))),
    place({ at: [0, 10] }, fill('white', top)),
  ),
  RingOuter: ring(250, 0.08),
  RingMiddle: ring(190, 0.1),
  RingInner: ring(125, 0.12),

  // Toasts
  ToastSuccess: picture(20, 20, fill('green', circle(10, 10, 10)), line('white', 2.2, 'm5.8 10.2 2.9 2.9 5.5-5.7')),
  ToastError: picture(20, 20, fill('primary', circle(10, 10, 10)), line('white', 2.2, 'M10 5.5v5M10 14.2v.01')),

  // Player
  PlayerTab: picture(84, 22, fill('white', 'M0 0c14 0 16 22 32 22h20C68 22 70 0 84 0z')),
  PlayerPanel: stretching(276, 28, fill('white', 'M0 0c21 0 21 28 42 28h192c21 0 21-28 42-28z')),
  PlayerThumb: picture(12, 12, fill('primary', circle(6, 6, 6)), fill('white', circle(6, 6, 2))),

  ScrollMarker: picture(
    20,
    34,
    fill('primary_600', rect(0, 2, 20, 32, 10)),
    fill('primary', rect(0, 0, 20, 32, 10)),
    line('white', 2, 'm6.5 12 3.5-3.5L13.5 12M6.5 20l3.5 3.5 3.5-3.5'),
  ),
}
