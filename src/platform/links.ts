import { Airbridge } from 'airbridge-react-native-sdk'
import { BackHandler, DeviceEventEmitter, Linking } from 'react-native'
import { readIntent } from './intents'
import { otherApps, type IamSmartReturn } from './otherApps'

export type { IamSmartReturn }
export type InstalledApp = { packageName: string; urlScheme: string }

let hasOpenedLink = false

export const links = {
  canOpen: (url: string): Promise<boolean> => Linking.canOpenURL(url),
  /** Fails when the system has nothing that opens the link. */
  async open(url: string) {
    await Linking.openURL(url)
  },
  openSettings: (): Promise<void> => Linking.openSettings(),
  /** The link that started the app. */
  initial: (): Promise<string | null> => Linking.getInitialURL(),
  onOpen(listener: (url: string) => void): () => void {
    const subscription = Linking.addEventListener('url', ({ url }) => {
      hasOpenedLink = true
      listener(url)
    })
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
   * The link that the attribution service has kept for somebody who came by way of the store. It repeats those that open the
   * app, too, once it has looked them up.
   */
  onAttributionLink(listener: (url: string) => void): () => void {
    Airbridge.setOnDeeplinkReceived(async url => {
      if (!hasOpenedLink && !(await Linking.getInitialURL())) listener(url)
    })
    return () => Airbridge.setOnDeeplinkReceived(() => {})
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
