import { AccessibilityInfo } from 'react-native'

/** Screen readers first read the element to which their focus has moved. That would cut off an earlier announcement. */
const AFTER_FOCUS_MS = 500

/**
 * Makes the phone's screen reader announce a text after half a second. VoiceOver finishes what it is reading first.
 * Returns a function that cancels the announcement during that half second. For a text that stays on the screen, use
 * `LiveRegion`, which also works in browsers.
 */
export function announce(text: string): () => void {
  const { announceForAccessibilityWithOptions } = AccessibilityInfo
  const timer = setTimeout(announceForAccessibilityWithOptions, AFTER_FOCUS_MS, text, { queue: true })
  return () => clearTimeout(timer)
}
