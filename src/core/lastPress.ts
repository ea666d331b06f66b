import { DEBOUNCE_TIME_FOR_DOUBLE_CLICK } from './tables/timeouts'

type Place = { x: number; y: number }
type Box = { left: number; right: number; top: number; bottom: number }

let touched: Place = { x: 0, y: 0 }
let touchedAt = -Infinity
/** The last press of a button. `since` is the time of the press, `at` that of the last tap that repeated it. */
let last = { since: -Infinity, at: -Infinity, place: touched, commits: false, isTappedOn: false }

/** In points. Repeated taps never hit exactly the same point. */
const NEAR = 44

/**
 * Records each touch on the screen. A tap at the place of the last press extends the time in which a press counts as
 * repeated. Who keeps tapping hasn't read what has appeared since.
 */
export function recordTouch(place: Place) {
  touched = place
  touchedAt = performance.now()
  if (isDoublePressPossible() && isPlaceOfLast()) last = { ...last, at: performance.now(), isTappedOn: true }
}

const isPlaceOf = ({ x, y }: Place) => Math.hypot(touched.x - x, touched.y - y) < NEAR
const isPlaceOfLast = () => isPlaceOf(last.place)

/**
 * Returns a check that is true while the same finger keeps tapping the same spot. Use it for a control that appears
 * under the finger, such as the button that clears a field.
 */
export function trackRepeatedTap(): () => boolean {
  const [first, since] = [touched, touchedAt]
  return () => touched !== first && isPlaceOf(first) && performance.now() - since < DEBOUNCE_TIME_FOR_DOUBLE_CLICK
}

/**
 * Records that a button acts on a press. Every button calls this. `commits`: it sends, signs, pays or gives up
 * something.
 */
export function recordPress(commits = false) {
  const now = performance.now()
  last = { since: now, at: now, place: touched, commits, isTappedOn: false }
}

/**
 * Returns whether the current press repeats the last one: same place, within a second. By now another button may be
 * there.
 */
export const isSecondPress = () => performance.now() - last.since < DEBOUNCE_TIME_FOR_DOUBLE_CLICK && isPlaceOfLast()

/**
 * Like `isSecondPress`, but only for touches. Keys and screen readers press the element that has focus, so they can't
 * hit the wrong one.
 */
export const isSecondTap = () => touched !== last.place && isSecondPress()

const timeToPressTwice = () => Math.max(0, last.at + DEBOUNCE_TIME_FOR_DOUBLE_CLICK - performance.now())

/** Returns whether an accidental second press may still follow the last one. */
export const isDoublePressPossible = () => timeToPressTwice() > 0

/**
 * Returns for how many milliseconds an accidental tap may still hit a button at `box`. 0 unless the customer keeps
 * tapping, or last pressed there.
 */
export const accidentalTapTime = (box?: Box) =>
  last.isTappedOn || (box && liesUnderFinger(box)) ? timeToPressTwice() : 0

const liesUnderFinger = ({ left, right, top, bottom }: Box) =>
  last.place.x > left - NEAR && last.place.x < right + NEAR && last.place.y > top - NEAR && last.place.y < bottom + NEAR

/**
 * Reports an error if the button that was just pressed isn't marked `commits`. Call it where something is sent, signed,
 * paid or given up. A button with `commits` takes no press until its screen can have been read. End-to-end tests fail
 * on this error.
 */
export function expectCommittingPress() {
  if (isDoublePressPossible() && !last.commits)
    console.error(new Error('The button that leads here has to be one that `commits`'))
}
