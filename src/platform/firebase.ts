import { getApps, getUtils } from '@react-native-firebase/app'

/** A build without the deployment's Firebase files has no push messages, remote configuration or analytics. */
export function hasFirebase() {
  try {
    return getApps().length > 0
  } catch {
    return false
  }
}

export const hasPlayServices = async () => hasFirebase() && (await getUtils().getPlayServicesStatus()).isAvailable
