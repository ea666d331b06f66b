import { fetchAndActivate, getBoolean, getRemoteConfig, getString } from '@react-native-firebase/remote-config'
import { hasFirebase } from './firebase'

/** Values that the lender changes without a release. A build without Firebase has none. */
export const remoteConfig = {
  /** Asks again only when the last answer is older than the interval. */
  async fetch(minimumIntervalInSeconds: number) {
    if (!hasFirebase()) return
    const config = getRemoteConfig()
    config.settings = { ...config.settings, minimumFetchIntervalMillis: minimumIntervalInSeconds * 1000 }
    await fetchAndActivate(config)
  },
  text: (key: string) => (hasFirebase() ? getString(getRemoteConfig(), key) : ''),
  flag: (key: string) => hasFirebase() && getBoolean(getRemoteConfig(), key),
}
