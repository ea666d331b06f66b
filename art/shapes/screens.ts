import { circle, fill, line, place, rect, type Part } from '../drawing'
import { wordmark, printedText } from './text'
import { screenSky, qrCode } from './things'

/** Screens for the drawn `phone`, in its coordinates. The parameters are their labels. */
export const screens = {
  form: (button: string): Part[] => [
    screenSky,
    wordmark('Swiftapply', 'primary', 54, [42, 32]),
    fill('white', rect(14, 44, 56, 52, 7)),
    fill('gray_400', rect(20, 51, 24, 4, 2), rect(20, 69, 20, 4, 2)),
    fill('gray_200', rect(20, 58, 44, 8, 4), rect(20, 76, 34, 8, 4)),
    fill('primary', rect(13, 104, 44, 20, 10)),
    printedText(button, 'white', 11, [35, 118]),
  ],
  approved: (word: string): Part[] => [
    screenSky,
    fill('green', circle(42, 41, 20)),
    line('white', 5.5, 'm33 41 6.5 6.5L52 35'),
    printedText(word, 'gray_900', 13.5, [42, 80]),
    fill('gray_400', rect(14, 92, 40, 6, 3)),
    fill('gray_300', rect(14, 104, 32, 6, 3), rect(14, 116, 38, 6, 3)),
  ],
  account: (transfer: string, repay: string): Part[] => [
    fill('secondary', 'M6 17a9 9 0 0 1 9-9h54a9 9 0 0 1 9 9v40H6z'),
    wordmark('Zolva', 'white', 40, [42, 32]),
    fill('white', rect(14, 42, 56, 32, 7)),
    fill('gray_400', rect(20, 49, 22, 4, 2)),
    fill('gray_900', rect(20, 58, 40, 8, 4)),
    fill('primary', rect(12, 84, 46, 19, 9.5)),
    printedText(transfer, 'white', 10, [35, 97]),
    line('primary', 1.5, rect(12.75, 109.75, 44.5, 17.5, 8.75)),
    printedText(repay, 'primary', 10, [35, 122]),
  ],
  code: (hint: string): Part[] => [
    screenSky,
    printedText(hint, 'gray_900', 11, [42, 25]),
    fill('white', rect(15, 31, 54, 54, 6)),
    place({ at: [19.5, 35.5], scale: 0.45 }, qrCode),
    fill('gray_400', rect(14, 96, 40, 6, 3)),
    fill('gray_300', rect(14, 108, 30, 6, 3), rect(14, 120, 36, 6, 3)),
  ],
}
