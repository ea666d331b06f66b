import { fetchAndActivate, getBoolean, getRemoteConfig, getString } from '@react-native-firebase/remote-config'
import { hasFirebase } from './firebase'

/** Values that the lender can change without a new version of the app. A build without Firebase has none. */
export const remoteConfig = {
  /**
   * Fetches the values, unless the last ones are more recent than this interval. Rejects if that fails. The last values
   * then stay.
   */
  async fetch(minimumIntervalInSeconds: number) {
    if (!hasFirebase()) return
    const config = getRemoteConfig()
    config.settings = { ...config.settings, minimumFetchIntervalMillis: minimumIntervalInSeconds * 1000 }
    await fetchAndActivate(config)
  },
  /** Returns an empty text if there is no such value. */
  text: (key: string) => (hasFirebase() ? getString(getRemoteConfig(), key) : ''),
  /** Returns false if there is no such value. */
  flag: (key: string) => hasFirebase() && getBoolean(getRemoteConfig(), key),
}
