import { store } from '@/core/store'
import { device } from '@/platform/device'
import { links } from '@/platform/links'
import { settings } from '@/platform/settings'
import { updateIAMSmartInstalledStatus } from './iAMSmartSlice'

/** Notes whether iAM Smart is on this phone. Without an answer nothing changes. */
export async function findIamSmart() {
  if (device.platform === 'other') return
  try {
    const app = { packageName: settings.iamSmartPackageName, urlScheme: settings.iamSmartUrlScheme }
    store.dispatch(updateIAMSmartInstalledStatus(await links.isAppInstalled(app)))
  } catch {
    // The phone doesn't tell.
  }
}
