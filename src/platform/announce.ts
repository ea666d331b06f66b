import { AccessibilityInfo } from 'react-native'

/** VoiceOver first says where its focus has moved. That would cut off a text that it was given before. */
const AFTER_FOCUS_MS = 500

/**
 * Makes the phone's screen reader say a text, on iPhones after what it is saying. Returns a function that prevents this
 * during the first half second. Use `LiveRegion` for what appears on the screen.
 */
export function announce(text: string): () => void {
  const { announceForAccessibilityWithOptions } = AccessibilityInfo
  const timer = setTimeout(announceForAccessibilityWithOptions, AFTER_FOCUS_MS, text, { queue: true })
  return () => clearTimeout(timer)
}
