import { DEBOUNCE_TIME_FOR_DOUBLE_CLICK } from './tables/timeouts'

type Place = { x: number; y: number }
type Box = { left: number; right: number; top: number; bottom: number }

let touched: Place = { x: 0, y: 0 }
let touchedAt = -Infinity
/**
 * The last press of a button. `since` is the time of the press. `at` is the time of the last tap at the same place, and
 * `isTappedOn` says that there was one.
 */
let last = { since: -Infinity, at: -Infinity, place: touched, commits: false, isTappedOn: false }

/** In points. Repeated taps rarely hit exactly the same point. */
const NEAR = 44

/**
 * Records the place and time of a touch. Call it for each touch on the screen. The other functions here use this to
 * recognise accidental second taps.
 */
export function recordTouch(place: Place) {
  touched = place
  touchedAt = performance.now()
  // While users keep tapping where they pressed a button, they can't have read what has appeared there.
  if (isDoublePressPossible() && isPlaceOfLast()) last = { ...last, at: performance.now(), isTappedOn: true }
}

const isPlaceOf = ({ x, y }: Place) => Math.hypot(touched.x - x, touched.y - y) < NEAR
const isPlaceOfLast = () => isPlaceOf(last.place)

/**
 * Remembers the current touch. Returns a function that tells whether the user has tapped the same place again within a
 * second. Use it for a control that appears under the finger, such as the button that clears a field.
 */
export function trackRepeatedTap(): () => boolean {
  const [first, since] = [touched, touchedAt]
  return () => touched !== first && isPlaceOf(first) && performance.now() - since < DEBOUNCE_TIME_FOR_DOUBLE_CLICK
}

/**
 * Records that a button was pressed, so that an accidental second tap can be recognised. The hooks in
 * `ui/press/pressHandlers` call this. Pass `commits` if the button sends, signs, pays or gives up something.
 */
export function recordPress(commits = false) {
  const now = performance.now()
  last = { since: now, at: now, place: touched, commits, isTappedOn: false }
}

/**
 * Returns whether the current press repeats the last press of a button: at the same place, within a second. The current
 * press may hit another button, which has appeared at this place meanwhile. Presses by key or screen reader count too,
 * at the place of the last touch. Don't call this function in the `onPress` of a `Button`. The button has already
 * recorded the press then, so the result would always be true.
 */
export const isRepeatedPress = () => performance.now() - last.since < DEBOUNCE_TIME_FOR_DOUBLE_CLICK && isPlaceOfLast()

/**
 * Returns whether the current tap repeats the last press of a button: at the same place, within a second. Returns false
 * for keys and screen readers. They press the element that has focus, so they can't hit the wrong one.
 */
export const isRepeatedTap = () => touched !== last.place && isRepeatedPress()

const timeToPressTwice = () => Math.max(0, last.at + DEBOUNCE_TIME_FOR_DOUBLE_CLICK - performance.now())

/**
 * Returns whether a button was pressed, or tapped on, within the last second. So an accidental second press may still
 * follow.
 */
export const isDoublePressPossible = () => timeToPressTwice() > 0

/**
 * Returns for how many milliseconds a new button should ignore taps, because the user may still tap twice by accident.
 * `box` is the button's place on the screen, in points. Returns 0 if the last press wasn't in or near `box`, unless the
 * user has tapped again at the place of that press.
 */
export const getAccidentalTapTime = (box?: Box) =>
  last.isTappedOn || (box && liesUnderFinger(box)) ? timeToPressTwice() : 0

const liesUnderFinger = ({ left, right, top, bottom }: Box) =>
  last.place.x > left - NEAR && last.place.x < right + NEAR && last.place.y > top - NEAR && last.place.y < bottom + NEAR

/**
 * Logs an error if the button that was just pressed lacks the prop `commits`. End-to-end tests fail on this error. Call
 * it where the app sends, signs, pays or gives up something.
 */
export function expectCommittingPress() {
  if (isDoublePressPossible() && !last.commits)
    console.error(new Error('The button that leads here has to be one that `commits`'))
}
