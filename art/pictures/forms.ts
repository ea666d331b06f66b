/*
 * Holds small status icons and one larger illustration for forms, keyed by name. Each picture has
 * its own canvas size and its coordinates count in those units, so a path can't be copied between
 * sizes without `place`. Parts are listed from back to front.
 */
import { circle, fill, line, place, rect } from '../drawing'
import { picture, type Picture } from '../picture'

/**
 * `PasskeyBound` and `PasskeyUnbound` use the same key and differ in the ink of the disc, so
 * change the key's path in both. The shoulders of `Avatar` close with arcs of the disc's radius,
 * 16, and meet its lowest point at 16, 32, which is why no clipping is needed. In `UnfinishedForm`
 * two rows have a label and a value, and the two below are grey bars for empty fields. The card
 * starts at 70, 58, so its badge at 74, 45 lands on 144, 103 and still fits into 168 x 120.
 */
export const forms: Record<string, Picture> = {
  /** The sign of iAM Smart, which fills in forms: a person on a card, with a tick. */
  IamSmartMark: picture(
    24,
    24,
    fill('dard_deep_forest_green', rect(2, 2, 20, 20, 6)),
    fill('white', circle(10.5, 8.8, 2.8), 'M5.5 17c.3-3.2 2.2-4.7 5-4.7s4.7 1.5 5 4.7z'),
    fill('white', circle(18, 17.5, 4.5)),
    line('dard_deep_forest_green', 1.6, 'm16.2 17.6 1.3 1.3 2.3-2.5'),
  ),
  PasswordRuleFailed: picture(20, 20, fill('primary_50', circle(10, 10, 10)), line('primary', 2, 'm7 7 6 6M13 7l-6 6')),
  PasswordRuleNeutral: picture(20, 20, fill('gray_300', circle(10, 10, 10)), fill('gray_500', circle(10, 10, 3))),

  Avatar: picture(
    32,
    32,
    fill('primary_100', circle(16, 16, 16)),
    fill(
      'primary',
      circle(16, 12.5, 5.5),
      'M5.5 26.2C6.5 21.5 10.5 19.5 16 19.5s9.5 2 10.5 6.7A16 16 0 0 1 16 32 16 16 0 0 1 5.5 26.2z',
    ),
  ),
  PasskeyBound: picture(
    15,
    15,
    fill('green', circle(7.5, 7.5, 7.5)),
    line('white', 1.5, circle(5.4, 7.5, 1.9) + 'M7.3 7.5h4.5M10 7.5v1.9M11.8 7.5v1.4'),
  ),
  PasskeyUnbound: picture(
    15,
    15,
    fill('gray_600', circle(7.5, 7.5, 7.5)),
    line('white', 1.5, circle(5.4, 7.5, 1.9) + 'M7.3 7.5h4.5M10 7.5v1.9M11.8 7.5v1.4'),
  ),
  /** An identity card in front of a half-filled form. */
  UnfinishedForm: picture(
    168,
    120,
    fill('secondary_light', circle(84, 60, 58)),
    fill('white', rect(44, 10, 68, 94, 8)),
    fill('gray_400', rect(54, 21, 30, 5, 2.5), rect(54, 43, 22, 5, 2.5)),
    fill('secondary', rect(54, 30, 48, 7, 3.5), rect(54, 52, 40, 7, 3.5)),
    fill('gray_300', rect(54, 68, 48, 7, 3.5), rect(54, 81, 48, 7, 3.5)),
    place(
      { at: [70, 58] },
      fill('primary_600', rect(0, 3, 78, 48, 8)),
      fill('primary', rect(0, 0, 78, 48, 8)),
      fill('white', circle(19, 18, 7), 'M7 39c.6-8 5-12 12-12s11.4 4 12 12z'),
      fill('primary_100', rect(40, 14, 28, 5, 2.5), rect(40, 25, 20, 5, 2.5), rect(40, 36, 24, 5, 2.5)),
      fill('green', circle(74, 45, 12)),
      line('white', 3.2, 'm68.5 45.5 4 4 7.5-8'),
    ),
  ),
}
