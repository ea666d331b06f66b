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

/**
 * Returns whether this phone can get push messages from Firebase. On Android this requires Google Play services. Always
 * false if the build contains no Firebase files.
 */
export const hasPlayServices = async () => hasFirebase() && (await getUtils().getPlayServicesStatus()).isAvailable
