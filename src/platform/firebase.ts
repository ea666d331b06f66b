import { getApps, getUtils } from '@react-native-firebase/app'

/**
 * Returns whether the build contains a configuration for Firebase. Without it there are no push messages, remote
 * configuration or analytics.
 */
export function hasFirebase() {
  try {
    return getApps().length > 0
  } catch {
    return false
  }
}

/**
 * Returns whether Firebase can send push messages to this phone. Android phones need Google Play services for that.
 * Always returns false if the build contains no configuration for Firebase.
 */
export const supportsPushMessages = async () => hasFirebase() && (await getUtils().getPlayServicesStatus()).isAvailable
