import { AccessibilityInfo } from 'react-native'

/** VoiceOver first reads the element to which its focus has moved. That would cut off an earlier announcement. */
const AFTER_FOCUS_MS = 500

/**
 * Makes the phone's screen reader announce a text after half a second. VoiceOver finishes what it is reading first.
 * Returns a function that cancels the announcement during that half second. Use `LiveRegion` for a text that appears on the screen.
 */
export function announce(text: string): () => void {
  const { announceForAccessibilityWithOptions } = AccessibilityInfo
  const timer = setTimeout(announceForAccessibilityWithOptions, AFTER_FOCUS_MS, text, { queue: true })
  return () => clearTimeout(timer)
}
