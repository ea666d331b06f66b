/*
 * Composes the onboarding pages from shared shapes: a disc, a hand with a phone, and coins, clouds
 * or pills around them. The functions take the texts, so both languages get the same drawing.
 * Parts inside `inDisc` are cut at the disc's lower edge, while those listed after it float freely
 * on top. The wavy grounds are separate pictures, so a page and its ground can move independently.
 */
import { circle, fill, place, type Ink, type Part, type Point } from '../drawing'
import { picture, stretchPicture, type Picture } from '../picture'
import { screens } from '../shapes/screens'
import { wordmark, textOnPill } from '../shapes/text'
import { armInFront, armBehind, card, cloud, coin, phone, plane, star, trail } from '../shapes/things'
import { ferry, harbour, hills, lights, towers, towersLeft, towersRight } from '../shapes/town'

/*
 * Pages of 375 x 667. The app shows the heading over the upper fifth and the text below the picture, so the drawings
 * stay in the middle. Pictures with text exist in both languages.
 */
const page = (...parts: Part[]) => picture(375, 667, ...parts)
const MIDDLE: Point = [187.5, 345]
/**
 * The window in `inDisc` has numbers that follow from this radius and `MIDDLE`: 187.5 - 165 = 22.5
 * at the sides, 330 as the diameter and 345 as the height where the arc begins. Change them
 * together, or the arm is cut along another curve than the disc's.
 */
const RADIUS = 165

const disc = (ink: Ink) => fill(ink, circle(...MIDDLE, RADIUS))
/** Clips drawings to the disc, except above its middle, where they may stick out. */
const inDisc = (...parts: Part[]) =>
  place({ window: `M0 0h375v345h-22.5a${RADIUS} ${RADIUS} 0 0 1-330 0H0z` }, ...parts)
/**
 * The order makes the hand hold the phone: one part of the arm lies behind it, the other in front.
 * The phone's 58, 16 is measured in the arm's units, so on the page it starts at 78 + 58 * 1.1 =
 * 141.8.
 */
const hand = (...screen: Part[]) =>
  place({ at: [78, 196], scale: 1.1 }, armBehind, place({ at: [58, 16] }, phone(...screen)), armInFront)
const at = (x: number, y: number, scale: number, ...parts: Part[]) => place({ at: [x, y], scale }, ...parts)

const apply = (time: string, button: string) =>
  page(
    disc('home_bg'),
    at(36, 250, 0.6, cloud),
    inDisc(hand(screens.form(button))),
    trail('M282 470c40-20 62-70 50-128'),
    at(268, 268, 0.75, plane),
    textOnPill(time, 'white', 'primary', 17, [66, 400]),
    textOnPill('100%', 'white', 'secondary', 17, [296, 424]),
  )

/**
 * The lights are filled after the towers, which would otherwise hide them. The hand comes last in
 * the window and stands in front of the town.
 */
const cashAtNight = (word: string) =>
  page(
    disc('sea_dark'),
    fill('white', star(70, 270, 7), star(316, 330, 6), star(118, 222, 5), star(254, 212, 7)),
    place({ at: [270, 216] }, fill('gold_light', 'M34 0a26 26 0 1 0 20 42A30 30 0 0 1 34 0z')),
    inDisc(
      at(22, 330, 0.85, fill('secondary_900', ...towersLeft, ...towersRight), fill('gold_light', lights)),
      hand(screens.approved(word)),
    ),
    at(34, 338, 0.9, coin),
    at(82, 398, 0.62, coin),
    at(284, 374, 0.8, coin),
    textOnPill('24/7', 'white', 'primary', 19, [312, 318]),
    textOnPill('A.I.', 'white', 'secondary', 17, [62, 300]),
  )

/**
 * The inner shift of -40, -50 moves the origin into the card, so the tilt turns it about a point
 * inside and not about its corner. The card comes before the hand and stays outside the window, so
 * it may stick out of the disc.
 */
const revolvingLoan = (transfer: string, repay: string) =>
  page(
    disc('primary_50'),
    place(
      { at: [64, 400], turn: -12 },
      at(-40, -50, 0.95, card(wordmark('Zolva', 'white', 56, [42, 34]), fill('secondary_400', 'M14 56h52v7H14z'))),
    ),
    inDisc(hand(screens.account(transfer, repay))),
    at(286, 262, 0.95, coin),
    at(318, 334, 0.6, coin),
    at(262, 420, 0.7, coin),
  )

/**
 * The whole scene shrinks around `MIDDLE` and moves down by 35. The disc's top thereby sinks from
 * 180 to 380 - 165 * 0.88 = 234.8, which leaves space for the name from `fps`.
 */
const fpsRepayment = (hint: string) =>
  page(
    place(
      { at: [187.5, 380], pin: MIDDLE, scale: 0.88 },
      disc('home_bg'),
      at(296, 290, 0.55, cloud),
      inDisc(hand(screens.code(hint))),
      at(30, 300, 0.85, coin),
      trail('M60 366c-6 30 0 52 24 70'),
      at(276, 400, 0.75, plane),
    ),
  )

/** The name of FPS, which the app shows below the heading. 312 x 445. */
const fps = (name: string) => picture(312, 445, textOnPill(name, 'white', 'secondary', 19, [162, 40]))

/**
 * The window is a full circle here, as the town has to end at the disc above the middle too. The
 * sea reaches 250 + 288 = 538, past the disc's lower edge at 510, so no gap shows. Without words,
 * one picture serves both languages.
 */
const anyTime = page(
  disc('home_bg'),
  at(40, 236, 0.65, cloud),
  at(250, 214, 0.8, cloud),
  place(
    { window: circle(...MIDDLE, RADIUS) },
    at(-7.5, 250, 1, hills, towers(), harbour, fill('sea', 'M0 188h390v100H0z'), ferry),
  ),
  at(196, 262, 1.1, plane),
  at(64, 330, 1, coin),
  at(112, 300, 0.6, coin),
  at(286, 420, 0.8, coin),
)

/**
 * Creates the background of a page. Neighbouring pages continue each other's shore while the user swipes. It is
 * stretched to the screen, and leaves the heading free.
 */
const shore = (behind: string, before: string) =>
  stretchPicture(
    375,
    812,
    fill('home_bg', `M0 640${behind} 375 640V812H0z`),
    fill('secondary_light', `M0 690${before} 375 690V812H0z`),
  )

/**
 * Each string stops inside its last curve, and `shore` adds the end point, 375 640 or 375 690. The
 * first and last control points have the same height as the ends, so the shore is level at both
 * borders and pages join without a step or kink. Keep this in new curves.
 */
export const onboarding: Record<string, Picture> = {
  OnboardingGround1: shore('C70 640 90 600 160 600S300 640', 'C80 690 110 660 190 660S310 690'),
  OnboardingGround2: shore('C80 640 120 620 200 612S320 640', 'C60 690 130 668 210 668S300 690'),
  OnboardingGround3: shore('C60 640 130 596 220 596S320 640', 'C90 690 100 656 170 656S290 690'),
  OnboardingGround4: shore('C70 640 110 616 180 616S300 640', 'C70 690 120 664 200 664S300 690'),
  OnboardingGround5: shore('C60 640 100 604 180 604S310 640', 'C80 690 130 660 200 660S300 690'),
  OnboardingContent1En: apply('3 min', 'Apply'),
  OnboardingContent1Tc: apply('3分鐘', '申請'),
  OnboardingContent2En: cashAtNight('Approved'),
  OnboardingContent2Tc: cashAtNight('已批核'),
  OnboardingContent3En: revolvingLoan('Transfer', 'Repay'),
  OnboardingContent3Tc: revolvingLoan('轉賬', '還款'),
  OnboardingContent4En: fpsRepayment('Scan to pay'),
  OnboardingContent4Tc: fpsRepayment('掃碼付款'),
  OnboardingFpsEn: fps('FPS'),
  OnboardingFpsTc: fps('轉數快'),
  OnboardingContent5: anyTime,
}
