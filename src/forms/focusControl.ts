import { AccessibilityInfo, type HostInstance } from 'react-native'

/** Moves a screen reader to a control that takes no text. */
export const focusControl = (view: HostInstance) => AccessibilityInfo.sendAccessibilityEvent(view, 'focus')
