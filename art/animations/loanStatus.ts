import { popupIcon } from '../animation'
import { circle, trimmed, faded, fill, keys, line, place, rect, type Animation, type Point } from '../drawing'
import { identityCard } from '../shapes/identity'
import { armInFront, armBehind, bank, coin, phone, screenSky, star, tick } from '../shapes/things'

/** A form, 60 x 80. */
const sheet = [
  fill('secondary_300', rect(0, 3, 60, 80, 7)),
  fill('white', rect(0, 0, 60, 80, 7)),
  fill('secondary', rect(10, 11, 26, 6, 3)),
]
const row = (y: number, width = 40) => fill('gray_300', rect(10, y, width, 5, 2.5))

/** The way of the magnifying glass over the form. */
const reading = keys<Point>(
  [0, [46, 50]],
  [40, [74, 50]],
  [70, [50, 66]],
  [110, [76, 68]],
  [140, [76, 68]],
  [180, [46, 50]],
)

const twinkle = (x: number, y: number, size: number, start: number) =>
  place(
    { at: [x, y], scale: keys([0, 0], [start, 0], [start + 12, 1, 'pop'], [150, 1], [164, 0, 'in']) },
    fill('gold', star(0, 0, size)),
  )

const signature = 'M0 0c4-9 9-10 8-3s3 6 6 1 5-5 5 0 4 4 9-2'

/** A coin that drops into the bank. `start` is its first frame. */
const dropping = (start: number) =>
  place(
    {
      at: keys<Point>([0, [60, -22]], [start, [60, -22]], [start + 44, [60, 62], 'in'], [180, [60, 62]]),
      pin: [32, 32],
    },
    place({ pin: [32, 32], scale: 0.56 }, coin),
  )

/** Icons of the popup that shows the status of an application. */
export const loanStatus: Record<string, Animation> = {
  /** The lender examines the application. */
  LoanProcessingAnimation: popupIcon(
    180,
    place({ at: [30, 18] }, sheet, row(26), row(37, 30), row(48), row(59, 24)),
    place(
      { at: reading },
      line('primary', 7, 'M13 13l13 13'),
      fill('secondary_100', circle(0, 0, 16)),
      line('primary', 5, circle(0, 0, 16)),
      line('white', 3, 'M-8-3a9 9 0 0 1 6-6'),
    ),
  ),

  /** The loan is approved. */
  LoanOfferAnimation: popupIcon(
    180,
    place(
      { window: circle(60, 60, 56) },
      place(
        { at: keys<Point>([0, [14, 14]], [90, [14, 9]], [180, [14, 14]]), scale: 0.46 },
        armBehind,
        place(
          { at: [58, 16] },
          phone(
            screenSky,
            place(
              { at: [42, 50], scale: keys([0, 0], [20, 0], [34, 1, 'pop'], [160, 1], [174, 0, 'in']) },
              fill('green', circle(0, 0, 24)),
              line('white', 7, tick),
            ),
            fill('gray_400', rect(20, 84, 44, 7, 3.5)),
            fill('gray_300', rect(26, 98, 32, 7, 3.5)),
          ),
        ),
        armInFront,
      ),
    ),
    twinkle(24, 34, 10, 36),
    twinkle(98, 30, 8, 46),
    twinkle(102, 74, 6, 56),
  ),

  /** The agreement needs a signature. */
  LoanConfirmationAnimation: popupIcon(
    180,
    place({ at: [30, 18] }, sheet, row(26), row(37, 34), line('gray_400', 2, 'M10 70h40')),
    faded(
      keys([0, 0], [19, 0], [20, 1, 'hold'], [156, 1], [170, 0]),
      place({ at: [44, 82] }, trimmed({ to: keys([0, 0], [20, 0], [90, 1]) }, line('secondary_800', 3, signature))),
    ),
    place(
      {
        at: keys<Point>(
          [0, [60, 70]],
          [20, [44, 82]],
          [34, [52, 76]],
          [50, [56, 82]],
          [68, [63, 79]],
          [90, [73, 80]],
          [120, [84, 62]],
          [156, [84, 62]],
          [180, [60, 70]],
        ),
        turn: 38,
      },
      fill('gray_900', 'M0 0l-5-11h10z'),
      fill('primary', rect(-5, -46, 10, 36, 0)),
      fill('primary_600', rect(0, -46, 5, 36, 0)),
      fill('primary_800', rect(-5, -52, 10, 8, 3)),
    ),
  ),

  /** The money is being transferred. */
  WaitingForDbAnimation: popupIcon(180, place({ window: circle(60, 60, 56) }, [0, 50, 100].map(dropping)), bank),

  /** The identity check must be repeated. */
  RetakeIdvAnimation: popupIcon(
    180,
    place({ at: [20, 34], scale: 0.37 }, identityCard),
    place(
      { at: [88, 82], scale: keys([0, 1], [150, 1], [165, 0.86], [180, 1]) },
      fill('white', circle(0, 0, 20)),
      fill('primary', circle(0, 0, 17)),
      place(
        { turn: keys([0, 0], [30, 0], [100, 360], [180, 360]) },
        line('white', 3.5, 'M7-5a9 9 0 1 0 2 6'),
        fill('white', 'M11-12v10H1z'),
      ),
    ),
  ),
}
