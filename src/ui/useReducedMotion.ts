import { useSyncExternalStore } from 'react'
import { AccessibilityInfo } from 'react-native'

let isReduced = false
const listeners = new Set<() => void>()

function note(answer: boolean) {
  isReduced = answer
  listeners.forEach(listener => listener())
}

void AccessibilityInfo.isReduceMotionEnabled().then(note)
AccessibilityInfo.addEventListener('reduceMotionChanged', note)

function subscribe(listener: () => void) {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

/**
 * Returns whether the user has chosen reduced motion in the settings of the system. Renders the component again when
 * that changes.
 */
export const useReducedMotion = () =>
  useSyncExternalStore(
    subscribe,
    () => isReduced,
    () => isReduced,
  )
