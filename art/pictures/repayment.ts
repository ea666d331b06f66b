import { circle, fill, line, place, rect } from '../drawing'
import { picture, type Picture } from '../picture'
import { bank, coin, trail } from '../shapes/things'

export const repayment: Record<string, Picture> = {
  /** A coin on its way to the bank. */
  MoneyToBank: picture(
    180,
    72,
    fill('gray_200', rect(10, 64, 48, 6, 3), rect(92, 64, 84, 6, 3)),
    place({ at: [14, 20], scale: 0.64 }, coin),
    trail('M64 42h24', 'gray_400', 3),
    place({ at: [74, -29] }, bank),
  ),

  // Ways to repay a loan. The pictures have no labels, so each contains the letters of its name.
  RepayByFps: picture(
    28,
    28,
    line('secondary', 2.4, 'M3 5.5h5M2 10h4'),
    line('fps', 3, 'm10 3 5 4.8-5 4.7M18 3l5 4.8-5 4.7'),
    line(
      'fps',
      2.2,
      'M4.5 26v-8.5H9M4.5 21.8h3.8',
      'M12 26v-8.5h2.4a2.5 2.5 0 0 1 0 5H12',
      'M24 18.8c-.6-.9-1.5-1.3-2.5-1.3-1.4 0-2.4.7-2.4 2 0 2.9 5.1 1.5 5.1 4.4 0 1.4-1.2 2.1-2.6 2.1-1.2 0-2.2-.5-2.8-1.5',
    ),
  ),
  RepayAtSevenEleven: picture(
    28,
    28,
    fill('gray_200', rect(4, 10, 20, 16, 2)),
    fill('seven_eleven', 'M5 2h18l3 8H2z'),
    fill('loan_offer_title', 'M8 2h4l-1 8H6zM16 2h4l2 8h-5z'),
    line('seven_eleven', 3, 'M10 14h8l-4.5 9'),
  ),
  RepayAtCircleK: picture(
    28,
    28,
    fill('circle_k', circle(14, 14, 13)),
    line('white', 3.2, 'M10.5 8v12M18.5 8l-7.5 6 7.5 6'),
  ),
}
