import { Airbridge } from 'airbridge-react-native-sdk'
import { BackHandler, DeviceEventEmitter, Linking } from 'react-native'
import { isForKit } from './attributionLinks'
import { readIntent } from './intents'
import { otherApps, type IamSmartReturn } from './otherApps'

export type { IamSmartReturn }
export type InstalledApp = { packageName: string; urlScheme: string }

/** The attribution service may say so long where a link leads. Then the app makes of it what it can. */
const LOOKUP_MS = 10_000

export const links = {
  canOpen: (url: string): Promise<boolean> => Linking.canOpenURL(url),
  /** Fails when the system has nothing that opens the link. */
  async open(url: string) {
    await Linking.openURL(url)
  },
  openSettings: (): Promise<void> => Linking.openSettings(),
  /** The link that started the app. One that only the attribution service can read comes from there, as it does later. */
  async initial(): Promise<string | null> {
    const url = await Linking.getInitialURL()
    return url && !isForKit(url) ? url : null
  },
  onOpen(listener: (url: string) => void): () => void {
    const subscription = Linking.addEventListener('url', ({ url }) => void (isForKit(url) || listener(url)))
    return () => subscription.remove()
  },
  onIamSmartReturn(listener: (event: IamSmartReturn) => void): () => void {
    const subscriptions = [
      DeviceEventEmitter.addListener('IAMSmartDeepLinkEvent', listener),
      otherApps?.addListener('onIamSmartReturn', listener),
    ]
    return () => subscriptions.forEach(subscription => subscription?.remove())
  },
  /**
   * Where a link leads that only the attribution service can read, and the link that it has kept for somebody who came by
   * way of the store. It also tells of those that the app reads by itself, and may tell of one several times. `onLookup`
   * hears when one is looked up.
   */
  onAttributionLink(listener: (url: string) => void, onLookup?: () => void): () => void {
    let isOpenedByLink = false
    let isLookedUp = false
    let isStopped = false
    let patience: ReturnType<typeof setTimeout> | undefined
    const told = new Set<string>()

    function begin(url: string | null) {
      if (!url || isStopped) return
      clearTimeout(patience)
      told.clear()
      isOpenedByLink = true
      isLookedUp = isForKit(url)
      if (!isLookedUp) return
      onLookup?.()
      patience = setTimeout(giveUp, LOOKUP_MS, url)
    }
    function giveUp(url: string) {
      isLookedUp = false
      listener(url)
    }

    const started = Linking.getInitialURL().then(begin)
    const subscription = Linking.addEventListener('url', ({ url }) => begin(url))
    Airbridge.setOnDeeplinkReceived(async url => {
      // iOS shows a link to the service first. By the time that this is answered the app knows of it, too.
      await Promise.all([started, Linking.getInitialURL()])
      if ((isOpenedByLink && !isLookedUp) || told.has(url)) return
      clearTimeout(patience)
      told.add(url)
      listener(url)
    })
    return () => {
      isStopped = true
      clearTimeout(patience)
      subscription.remove()
      Airbridge.setOnDeeplinkReceived(() => {})
    }
  },
  isAppInstalled: async ({ packageName, urlScheme }: InstalledApp): Promise<boolean> =>
    otherApps ? otherApps.has(packageName) : Linking.canOpenURL(urlScheme),
  /** Hands an "intent:" address of a web page to Android. */
  async openIntent(url: string): Promise<boolean> {
    const intent = readIntent(url)
    if (!intent || !otherApps) return false
    return otherApps.openFromPage(intent.address, intent.packageName).then(
      () => true,
      () => false,
    )
  },
  /** iOS lets no app close itself. */
  closeApp: () => BackHandler.exitApp(),
}
