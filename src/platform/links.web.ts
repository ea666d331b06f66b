import { device } from './device'
import { parseIntentLink } from './intentLinks'
import type { links as phoneLinks } from './links'
import { showBanner, showAppIcon } from './simulatedScreen'
import { phone } from './simulatedPhone'
import { settings } from './settings'
import { loadModule } from './sharedCode'

// Schemes that every phone can open. All others belong to apps that may not be installed.
const COMMON_SCHEMES = /^(https?|tel|sms|mailto|geo|maps|market|itms-apps|tallyra):/i

const isIamSmart = (url: string) => !!settings.iamSmartUrlScheme && url.startsWith(settings.iamSmartUrlScheme)

const startsWithAnyOf = (url: string, beginnings: string[]) => beginnings.some(beginning => url.startsWith(beginning))

function canOpen(url: string) {
  const { refusedLinks, installedApps } = phone.conditions
  return !startsWithAnyOf(url, refusedLinks) && (COMMON_SCHEMES.test(url) || startsWithAnyOf(url, installedApps))
}

async function openIamSmart(address: string) {
  const { simulateIamSmart } = await loadModule(() => import('./simulated/iamSmart'))
  await simulateIamSmart(address)
}

/**
 * Opens the simulated iAM Smart app, or a page of this server in a new tab. For all other links it only shows a banner,
 * because they would lead out of the simulated phone.
 */
function open(url: string) {
  if (!canOpen(url)) throw new Error('Nothing on this phone opens the link')
  phone.opened.push(url)
  if (isIamSmart(url)) void openIamSmart(url)
  else if (url.startsWith(`${globalThis.location?.origin}/`)) window.open(url, '_blank', 'noopener')
  else showBanner('Opened on the phone', url)
}

export const links: typeof phoneLinks = {
  canOpen: async url => canOpen(url),
  open: async url => open(url),
  async openSettings() {
    phone.opened.push('settings')
    showBanner('Opened on the phone', 'Settings')
  },
  getInitialLink: async () => phone.startedBy.link,
  onLink: listener => phone.on('link', listener),
  onIamSmartReturn: listener => phone.on('iamSmartReturn', listener),
  onAttributionLink: listener => phone.on('attributionLink', listener),
  async isAppInstalled({ packageName, urlScheme }) {
    return phone.conditions.installedApps.includes(device.platform === 'android' ? packageName : urlScheme)
  },
  async openIntent(url) {
    const intent = device.platform === 'android' ? parseIntentLink(url) : undefined
    if (!intent || !canOpen(intent.address)) return false
    open(intent.address)
    return true
  },
  closeApp() {
    phone.closed = true
    showAppIcon()
  },
}
