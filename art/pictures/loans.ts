/*
 * Builds the loan logos, most of them from a sign and a printed name. `logo` puts the sign's
 * origin at 50, 16 and scales it by 0.62, so the signs below are drawn around 0, 0 and not from a
 * corner. About 25 units fit above the origin, since 25 * 0.62 = 15.5. Names in two languages
 * share one sign.
 */
import { circle, fill, line, place, rect, type Ink, type Part } from '../drawing'
import { picture, type Picture } from '../picture'
import { wordmark, printedText } from '../shapes/text'
import { coin, star, tick } from '../shapes/things'

/** A loan's logo: a sign above the name. */
const logo = (name: string, ink: Ink, ...sign: Part[]) =>
  picture(100, 50, place({ at: [50, 16], scale: 0.62 }, ...sign), printedText(name, ink, 13.5, [50, 46]))

/**
 * `coin` isn't drawn around the origin like the other signs. The pin moves its point 32, 32 there,
 * and both scales together give 0.72 * 0.62 = 0.45.
 */
const ofCoins: Part = place({ at: [0, 0], pin: [32, 32], scale: 0.72 }, coin)
const phone: Part[] = [
  fill('gray_900', rect(-13, -23, 26, 46, 6)),
  fill('secondary_light', rect(-10, -19, 20, 36, 3)),
  fill('green', circle(0, -1, 8)),
  place({ at: [0, -1], scale: 0.36 }, line('white', 7, tick)),
]
/**
 * The board comes after the body and hides its upper edge. The tassel hangs from the board, so it
 * is last.
 */
const cap: Part[] = [
  fill('secondary_800', 'M-18-4v14c0 5 8 9 18 9s18-4 18-9V-4L0 6z'),
  fill('secondary', 'M0-20 32-5 0 10-32-5z'),
  line('gold', 3, 'M28-5v17'),
  fill('gold', circle(28, 15, 4)),
]
/**
 * The slanted line and the two dots make a percent sign on the disc, whose lower edge, 10 + 12 =
 * 22, is level with the sheet's.
 */
const form: Part[] = [
  fill('gray_400', rect(-15, -22, 32, 44, 5)),
  fill('white', rect(-18, -22, 32, 44, 5)),
  fill('gray_500', rect(-12, -15, 20, 4, 2), rect(-12, -7, 14, 4, 2)),
  fill('primary', circle(10, 10, 12)),
  line('white', 3, 'm5 15 10-10'),
  fill('white', circle(5.5, 5.5, 2.6), circle(14.5, 14.5, 2.6)),
]
/**
 * The ribbons come first so that the medal covers their upper ends.
 */
const award: Part[] = [
  fill('primary_700', 'M-12 4-18 26l10-4 6 6 4-20zM12 4l6 22-10-4-6 6-4-20z'),
  fill('gold_dark', circle(0, -2, 20)),
  fill('gold', circle(0, -4, 19)),
  fill('white', star(0, -4, 13)),
]
/**
 * `edge` shows as a strip of 3 below the card, so it should be a darker shade of `ink`.
 */
const cardOf = (ink: Ink, edge: Ink): Part[] => [
  fill(edge, rect(-26, -15, 52, 35, 6)),
  fill(ink, rect(-26, -18, 52, 35, 6)),
  fill('white', rect(-26, -10, 52, 7, 0)),
  fill('gold', rect(-20, 3, 11, 8, 2)),
]

/** Logos of the lender's loans. */
export const loans: Record<string, Picture> = {
  LoanKivo: logo('Kivo', 'primary', ofCoins),
  LoanNoShowEn: logo('Online Loan', 'gray_900', ...phone),
  LoanNoShowTc: logo('網上貸款', 'gray_900', ...phone),
  LoanStudentEn: logo('Student Loan', 'secondary', ...cap),
  LoanStudentTc: logo('學生貸款', 'secondary', ...cap),
  LoanTaxEn: logo('Tax Loan', 'primary', ...form),
  LoanTaxTc: logo('稅務貸款', 'primary', ...form),
  LoanZolva: picture(100, 50, wordmark('Zolva', 'secondary', 76, [50, 34])),
  ApprovedLoanEn: logo('Approved Loan', 'gray_900', ...award),
  ApprovedLoanTc: logo('優先批核', 'gray_900', ...award),
  ApprovedPlanA: logo('Plan A', 'primary', ...cardOf('primary', 'primary_700')),
  ApprovedPlanB: logo('Plan B', 'secondary', ...cardOf('secondary', 'sea_dark')),
}
