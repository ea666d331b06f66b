import { getApps, getUtils } from '@react-native-firebase/app'

/**
 * Returns whether the build contains the deployment's Firebase files. Without them there are no push messages, remote
 * configuration or analytics.
 */
export function hasFirebase() {
  try {
    return getApps().length > 0
  } catch {
    return false
  }
}

/** Returns whether Firebase can send push messages to this phone. On Android this requires Google Play services. */
export const hasPlayServices = async () => hasFirebase() && (await getUtils().getPlayServicesStatus()).isAvailable
