import { circle, faded, fill, place, rect, type Part } from '../drawing'
import { cloud } from './things'
import { hillsBehind, hillsInFront, towersLeft, towersRight } from './town'

/** Returns a soft light: two transparent white discs. */
export const glow = (x: number, y: number, radius: number): Part[] => [
  faded(0.35, fill('white', circle(x, y, radius))),
  faded(0.5, fill('white', circle(x, y, radius * 0.74))),
]

/**
 * The layers of the splash screen, 1080 x 1920. The middle is visible on every screen. The lower part stays white for
 * text. The drawing is larger than the picture, for screens with other proportions.
 */
export const splash = {
  ground: fill('primary_50', rect(-400, -200, 1880, 2400)),
  glow: glow(0, 0, 430),
  glowAt: [540, 900] as const,
  clouds: [place({ at: [90, 330], scale: 2.2 }, cloud), place({ at: [730, 500], scale: 2.6 }, cloud)],
  hills: place(
    { at: [-90, 960], scale: 3.23 },
    fill('primary_100', hillsBehind + 'M-60 92h61v200h-61zM389 92h60v200h-60z'),
  ),
  town: place({ at: [-90, 984], scale: 3.23 }, fill('primary_50', ...towersLeft, ...towersRight)),
  floor: place(
    { at: [-90, 1000], scale: 3.23 },
    fill('white', hillsInFront + 'M-60 112h61v400h-61zM389 112h60v400h-60zM0 180h390v200H0z'),
  ),
}
/** The complete background of the splash screen. */
export const splashGround: Part[] = [
  splash.ground,
  place({ at: splash.glowAt }, splash.glow),
  splash.clouds,
  splash.hills,
  splash.town,
  splash.floor,
]
