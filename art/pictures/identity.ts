/*
 * Draws the iAM Smart banner in two languages, and the identity card alone on a canvas with a
 * margin. The banner's window repeats its rounded rectangle, because the lighter green area runs
 * into the square corner at 282, 0 and would stick out there.
 */
import { circle, fill, line, place, rect } from '../drawing'
import { picture, type Picture } from '../picture'
import { face, identityCard } from '../shapes/identity'
import { printedText } from '../shapes/text'
import { approvedScreen, phone } from '../shapes/things'

/** A card that offers to fill in the form with iAM Smart, the government's identity app. */
const iamSmart = (name: string, promise: string) =>
  picture(
    282,
    136,
    fill('dard_deep_forest_green', rect(0, 0, 282, 136, 25)),
    place(
      { window: rect(0, 0, 282, 136, 25) },
      fill('iam_smart', 'M188 0h94v136H150C182 104 196 56 188 0z'),
      place(
        { at: [186, 20], scale: 0.94 },
        phone(...approvedScreen.slice(0, 1), place({ at: [42, 46], scale: 0.5 }, face)),
      ),
    ),
    fill('green', circle(262, 98, 13)),
    line('white', 3.5, 'm256 98 4.500 4.500 8-9'),
    printedText(name, 'white', 25, [96, 62]),
    printedText(promise, 'white', 12.5, [96, 88]),
  )

/**
 * Badge and texts are painted after the window and aren't clipped. Longer texts would run into the
 * phone, which starts at x = 186.
 */
export const identity: Record<string, Picture> = {
  IamSmartCardEn: iamSmart('iAM Smart', 'fills in the form for you'),
  IamSmartCardTc: iamSmart('智方便', '為你填寫表格'),
  SmartIdentityCard: picture(240, 151, place({ at: [12, 8] }, identityCard)),
}
