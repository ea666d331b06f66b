import { AccessibilityInfo, type HostInstance } from 'react-native'

/** Moves the screen reader's focus to a view. In browsers, moves the keyboard's focus. */
export const focusControl = (view: HostInstance) => AccessibilityInfo.sendAccessibilityEvent(view, 'focus')
