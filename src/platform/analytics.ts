import { getAnalytics, logEvent as log } from '@react-native-firebase/analytics'
import { hasFirebase } from './firebase'

/** Logs an event with Firebase Analytics. Does nothing in a build without Firebase. */
export function logEvent(name: string) {
  if (hasFirebase()) log(getAnalytics(), name)
}
