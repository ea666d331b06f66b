import { store } from '@/core/store'
import { device } from '@/platform/device'
import { links } from '@/platform/links'
import { settings } from '@/platform/settings'
import { updateIAMSmartInstalledStatus } from './iAMSmartSlice'

/**
 * Checks whether the iAM Smart app is installed on this phone, and stores the result. If the check fails, the last
 * result stays. Does nothing on systems other than iOS and Android.
 */
export async function detectIamSmartApp() {
  if (device.platform === 'other') return
  try {
    const app = { packageName: settings.iamSmartPackageName, urlScheme: settings.iamSmartUrlScheme }
    store.dispatch(updateIAMSmartInstalledStatus(await links.isAppInstalled(app)))
  } catch {
    // The phone can't tell, so the last result stays.
  }
}
