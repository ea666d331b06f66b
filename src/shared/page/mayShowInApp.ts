import { canOpenURL } from '@/core/helpers/links'
import { device } from '@/platform/device'
import { settings } from '@/platform/settings'
import type { PageFrameProps } from './PageFrame'

const hostOf = (address: string) => /^https?:\/\/([^/?#]+)/i.exec(address)?.[1]?.toLowerCase()
const isLendersPage = (address: string) =>
  [settings.host, settings.websiteHost, settings.chatHost].map(hostOf).includes(hostOf(address))

/**
 * Returns whether the web view can load this address. Released apps load no unencrypted pages, and Android's web view
 * shows no PDF files.
 */
const canLoad = (address: string) =>
  !(settings.host.startsWith('https:') && /^http:/i.test(address)) &&
  !(device.platform === 'android' && /^[^?#]*\.pdf([?#]|$)/i.test(address))

/**
 * Returns whether the app may show a web page itself. On Android, it may show only the lender's own pages.
 * - If `mayLoad` forbids the page, returns false and does nothing else.
 * - If the page may only open outside the app, opens it there, calls `onOutside` and returns false.
 */
export function mayShowInApp(address: string, { mayLoad, onOutside }: Pick<PageFrameProps, 'mayLoad' | 'onOutside'>) {
  if (!mayLoad(address)) return false
  // Android's web view would give other pages the camera and the microphone without a question, once the app has these
  // permissions.
  if (canLoad(address) && (device.platform !== 'android' || isLendersPage(address))) return true
  void canOpenURL(address)
  onOutside(address)
  return false
}
