import { circle, fill, line, place, rect, type Ink, type Part } from '../drawing'
import { picture, type Picture } from '../picture'
import { card, cloud, coin, phone, screenSky, plane, PLANE_ANGLE, star, trail } from '../shapes/things'

/** A person, 80 wide. The lower left corner is at 0, 110. */
const friend = (shirt: Ink, shade: Ink, hair: Ink): Part[] => [
  fill(shirt, 'M0 110c0-30 14-46 40-46s40 16 40 46z'),
  fill(shade, 'M54 65.5c17 4.5 26 19 26 44.5H62c0-20-3-34-8-44.5z'),
  fill('primary_100', rect(31, 48, 18, 24, 9)),
  fill('primary_50', circle(40, 34, 20)),
  fill(hair, 'M19 34c-2-15 8-24 21-24s23 9 21 24c-5-3-8-8-9-13-8 6-22 8-28 6-2 2-3 4-5 7z'),
  line('gray_900', 2.5, 'M34 42c3 4 9 4 12 0'),
]

const gift = (amount: Part): Part => [phone(screenSky, amount), fill('gray_400', rect(20, 84, 44, 7, 3.5))]

export const referral: Record<string, Picture> = {
  // Products that are offered together with a loan
  ProductLoan: picture(28, 18, place({ scale: 0.214 }, card()), place({ at: [7.5, 2.5], scale: 0.2 }, coin)),
  ProductCard: picture(
    28,
    18,
    fill('black', rect(0, 1, 28, 17, 3)),
    fill('cc_purple', rect(0, 0, 28, 17, 3)),
    fill('cc_yellow', rect(3, 3.5, 6, 4.5, 1)),
    line('white', 1.5, 'M3 13h9'),
  ),

  /** One friend sends the other a gift. */
  CampaignBanner: picture(
    335,
    110,
    fill('home_bg', rect(0, 0, 335, 110, 12)),
    place({ at: [116, 6], scale: 0.42 }, cloud),
    place({ at: [196, 24], scale: 0.34 }, cloud),
    place({ at: [14, 0] }, friend('primary', 'primary_600', 'gray_900')),
    place({ at: [241, 0] }, friend('secondary', 'secondary_800', 'primary_900')),
    place({ at: [92, 50], scale: 0.36, turn: -8 }, gift(place({ at: [10, 14] }, coin))),
    place({ at: [214, 48], scale: 0.36, turn: 8 }, gift(place({ at: [10, 14] }, coin))),
    trail('M130 84c14 6 26 4 36-6', 'white', 4),
    place({ at: [172, 62], pin: [60, 42], scale: 0.42, turn: PLANE_ANGLE / 2 }, plane),
    fill('gold', star(134, 44, 6), star(205, 92, 5)),
  ),
  /** For the upper left corner of a card. The app turns it round for the lower right one. */
  CampaignWave: picture(
    120,
    64,
    fill('primary_300', 'M0 0h120c-12 22-34 14-52 26S40 62 0 64z'),
    fill('primary_200', 'M0 0h78C68 14 52 10 40 18S22 40 0 42z'),
  ),
}
