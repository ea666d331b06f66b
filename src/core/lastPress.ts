import { DEBOUNCE_TIME_FOR_DOUBLE_CLICK } from './tables/timeouts'

type Place = { x: number; y: number }
type Box = { left: number; right: number; top: number; bottom: number }

let touched: Place = { x: 0, y: 0 }
let last = { at: -Infinity, place: touched, commits: false, isTappedOn: false }

/** A finger that taps again doesn't hit the same point. */
const NEAR = 44

/** Every touch tells of itself. Whoever goes on tapping where they have pressed hasn't read what came since. */
export function noteTouch(place: Place) {
  touched = place
  const isSamePlace = Math.hypot(place.x - last.place.x, place.y - last.place.y) < NEAR
  if (mayPressTwice() && isSamePlace) last = { ...last, at: performance.now(), isTappedOn: true }
}

/** Every button tells of the press that it acts on. */
export const notePress = (commits = false) =>
  void (last = { at: performance.now(), place: touched, commits, isTappedOn: false })

const timeToPressTwice = () => Math.max(0, last.at + DEBOUNCE_TIME_FOR_DOUBLE_CLICK - performance.now())

/** Whether a second press of the button that was just pressed may still come. */
export const mayPressTwice = () => timeToPressTwice() > 0

/** How long a finger that goes on tapping may still tap once more, or one that has pressed where this lies now. */
export const timeToTapOn = (box?: Box) => (last.isTappedOn || (box && liesUnderFinger(box)) ? timeToPressTwice() : 0)

const liesUnderFinger = ({ left, right, top, bottom }: Box) =>
  last.place.x > left - NEAR && last.place.x < right + NEAR && last.place.y > top - NEAR && last.place.y < bottom + NEAR

/**
 * For whatever sends, signs, pays or gives up. The button for it must wait until people can have read what it does; the one
 * that was pressed did not. Every journey fails on this line.
 */
export function expectCommittingPress() {
  if (mayPressTwice() && !last.commits)
    console.error(new Error('The button that leads here has to be one that `commits`'))
}
