/*
 * Draws the illustrations for identity check and passkey setup on a shared canvas of 168 x 120.
 * `onDisc` paints the pale disc first and the parts follow in order, so a later part covers an
 * earlier one. Each object has its own small coordinate system, which `place` moves and scales
 * onto the canvas.
 */
import { circle, fill, line, place, rect, type Part } from '../drawing'
import { picture, type Picture } from '../picture'
import { phone, screenSky, tick } from '../shapes/things'

/** A picture for the top of a screen, on a disc. */
const onDisc = (...parts: Part[]) => picture(168, 120, fill('secondary_light', circle(84, 60, 58)), ...parts)

/**
 * The disc is drawn around 0, 0, so `x` and `y` are the middle of the badge, and `tick` has to be
 * centred on the origin too. The radius becomes 22 * 0.58 = 12.76, so the badge at 112, 30 spans
 * about 99 to 125 across.
 */
const badge = (x: number, y: number) =>
  place({ at: [x, y], scale: 0.58 }, fill('green', circle(0, 0, 22)), line('white', 6, tick))

/** A fingerprint, 24 x 24. */
const fingerprint = line(
  'secondary',
  2.4,
  'M4.5 15V11a7.5 7.5 0 0 1 15 0v5',
  'M8.5 19.5c-.4-1.5-.5-3-.5-4.5v-4a4 4 0 0 1 8 0v4c0 2 .2 3.5.7 5',
  'M12 11v4.5c0 2 .3 3.700.8 5.5',
)

/**
 * Cards look raised because the same rectangle is painted first in another ink, 4 lower. Move both
 * together. The fingerprint is 24 * 1.25 = 30 wide and starts at 27, 35, so its middle is 42, 50,
 * the middle of the white circle under it.
 */
export const access: Record<string, Picture> = {
  /** An identity card and a calendar with the date of birth. */
  IdentityCheck: onDisc(
    place(
      { at: [36, 32], scale: 0.9 },
      fill('secondary_300', rect(0, 4, 96, 62, 9)),
      fill('white', rect(0, 0, 96, 62, 9)),
      fill('secondary', 'M9 0h78a9 9 0 0 1 9 9v6H0V9a9 9 0 0 1 9-9z'),
      fill('primary_50', rect(10, 23, 27, 30, 5)),
      fill('primary', circle(23.5, 33, 5.5), 'M13.5 53c.5-7 4-10.5 10-10.5s9.5 3.5 10 10.5z'),
      fill('gray_400', rect(45, 25, 40, 5, 2.5), rect(45, 36, 30, 5, 2.5)),
      fill('gray_300', rect(45, 47, 36, 5, 2.5)),
    ),
    place(
      { at: [96, 58], scale: 0.88 },
      fill('primary_600', rect(0, 4, 40, 38, 7)),
      fill('primary_50', rect(0, 0, 40, 38, 7)),
      fill('primary', 'M7 0h26a7 7 0 0 1 7 7v5H0V7a7 7 0 0 1 7-7z'),
      fill('primary_200', rect(7, 18, 6, 5, 2), rect(17, 18, 6, 5, 2), rect(27, 18, 6, 5, 2), rect(7, 28, 6, 5, 2)),
      fill('primary', rect(17, 28, 6, 5, 2)),
    ),
  ),
  /** A phone with a fingerprint, and a key. */
  PasskeySetup: onDisc(
    place(
      { at: [53, 4], scale: 0.74 },
      phone(screenSky, fill('white', circle(42, 50, 23)), place({ at: [27, 35], scale: 1.25 }, fingerprint)),
      fill('gray_400', rect(20, 88, 44, 7, 3.5)),
      fill('gray_300', rect(26, 102, 32, 7, 3.5)),
    ),
    place(
      { at: [96, 72], turn: -18 },
      line('gold_dark', 7, circle(12, 13.5, 9), 'M21 13.5h31M40 13.5v9M51 13.5v7'),
      line('gold', 7, circle(12, 11, 9), 'M21 11h31M40 11v9M51 11v7'),
    ),
    badge(112, 30),
  ),
}
