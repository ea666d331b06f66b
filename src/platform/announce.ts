import { AccessibilityInfo } from 'react-native'

/** VoiceOver first says where its focus has moved. That would cut off a text that it was given before. */
const AFTER_FOCUS_MS = 500

/**
 * Makes the phone's screen reader say a text, after what it is saying. Does nothing in browsers. Use `LiveRegion` for a
 * text that has just appeared.
 */
export const announce = (text: string) =>
  void setTimeout(AccessibilityInfo.announceForAccessibilityWithOptions, AFTER_FOCUS_MS, text, { queue: true })
