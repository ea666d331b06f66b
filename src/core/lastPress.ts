import { DEBOUNCE_TIME_FOR_DOUBLE_CLICK } from './tables/timeouts'

let last = { at: -Infinity, commits: false }

/** Every button tells of the press that it acts on. */
export const notePress = (commits = false) => void (last = { at: performance.now(), commits })

/** Whether a second press of the button that was just pressed may still come. */
export const mayPressTwice = () => performance.now() < last.at + DEBOUNCE_TIME_FOR_DOUBLE_CLICK

/**
 * For whatever sends, signs, pays or gives up. The button for it must wait until people can have read what it does; the one
 * that was pressed did not. Every journey fails on this line.
 */
export function expectCommittingPress() {
  if (mayPressTwice() && !last.commits)
    console.error(new Error('The button that leads here has to be one that `commits`'))
}
