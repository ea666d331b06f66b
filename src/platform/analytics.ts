import { getAnalytics, logEvent as log } from '@react-native-firebase/analytics'
import { hasFirebase } from './firebase'

export function logEvent(name: string) {
  if (hasFirebase()) log(getAnalytics(), name)
}
