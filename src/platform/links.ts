import { Airbridge } from 'airbridge-react-native-sdk'
import { BackHandler, DeviceEventEmitter, Linking } from 'react-native'
import { needsAttributionSdk } from './attributionLinks'
import { parseIntentLink } from './intentLinks'
import { otherApps, type IamSmartReturn } from './otherApps'

export type { IamSmartReturn }
/** Identifies another app: by its package name on Android, by its URL scheme on iOS. */
export type AppIdentifiers = { packageName: string; urlScheme: string }

/** How long the attribution service may take to resolve a link. After that the app handles the link as it is. */
const LOOKUP_MS = 10_000

export const links = {
  canOpen: (url: string): Promise<boolean> => Linking.canOpenURL(url),
  /** Opens a link in the app that handles it. Rejects if there is none. */
  async open(url: string) {
    await Linking.openURL(url)
  },
  openSettings: (): Promise<void> => Linking.openSettings(),
  /**
   * Returns the link that started the app, or null. Also returns null if only the SDK of the attribution service can
   * resolve the link: `onAttributionLink` then reports its target.
   */
  async getInitialLink(): Promise<string | null> {
    const url = await Linking.getInitialURL()
    return url && !needsAttributionSdk(url) ? url : null
  },
  /**
   * Calls `listener` with each link that is opened while the app runs. Leaves out links that only the SDK of the
   * attribution service can resolve.
   */
  onLink(listener: (url: string) => void): () => void {
    const subscription = Linking.addEventListener('url', ({ url }) => void (needsAttributionSdk(url) || listener(url)))
    return () => subscription.remove()
  },
  /** Calls `listener` with the answer of the iAM Smart app when the user returns from there. */
  onIamSmartReturn(listener: (event: IamSmartReturn) => void): () => void {
    const subscriptions = [
      DeviceEventEmitter.addListener('IAMSmartDeepLinkEvent', listener),
      otherApps?.addListener('onIamSmartReturn', listener),
    ]
    return () => subscriptions.forEach(subscription => subscription?.remove())
  },
  /**
   * Calls `listener` with the target of each link that only the SDK of the attribution service can resolve. If the
   * service doesn't answer in time, `listener` gets the link itself. After an installation it also gets the target of
   * the link that led the user to the app store. `onLookup` is called when the service begins to resolve a link.
   */
  onAttributionLink(listener: (url: string) => void, onLookup?: () => void): () => void {
    let isOpenedByLink = false
    let isLookedUp = false
    let isStopped = false
    let timer: ReturnType<typeof setTimeout> | undefined
    const reported = new Set<string>()

    function handleOpenedLink(url: string | null) {
      if (!url || isStopped) return
      clearTimeout(timer)
      reported.clear()
      isOpenedByLink = true
      isLookedUp = needsAttributionSdk(url)
      if (!isLookedUp) return
      onLookup?.()
      timer = setTimeout(reportUnresolved, LOOKUP_MS, url)
    }
    function reportUnresolved(url: string) {
      isLookedUp = false
      listener(url)
    }

    const started = Linking.getInitialURL().then(handleOpenedLink)
    const subscription = Linking.addEventListener('url', ({ url }) => handleOpenedLink(url))
    Airbridge.setOnDeeplinkReceived(async url => {
      // iOS shows a link to the service before it shows it to the app. After this wait the app knows the link, too.
      await Promise.all([started, Linking.getInitialURL()])
      // The service also reports links that the app resolves itself, and may report a link several times.
      if ((isOpenedByLink && !isLookedUp) || reported.has(url)) return
      clearTimeout(timer)
      reported.add(url)
      listener(url)
    })
    return () => {
      isStopped = true
      clearTimeout(timer)
      subscription.remove()
      Airbridge.setOnDeeplinkReceived(() => {})
    }
  },
  /** Returns whether another app is installed. iOS and Android find only apps that this build lists. */
  isAppInstalled: async ({ packageName, urlScheme }: AppIdentifiers): Promise<boolean> =>
    otherApps ? otherApps.has(packageName) : Linking.canOpenURL(urlScheme),
  /**
   * Opens the Android app that an "intent:" link of a web page asks for. Returns false if there is none, and always on
   * iOS.
   */
  async openIntent(url: string): Promise<boolean> {
    const intent = parseIntentLink(url)
    if (!intent || !otherApps) return false
    return otherApps.openFromPage(intent.address, intent.packageName).then(
      () => true,
      () => false,
    )
  },
  /** Closes the app. Does nothing on iOS, where no app can close itself. */
  closeApp: () => BackHandler.exitApp(),
}
