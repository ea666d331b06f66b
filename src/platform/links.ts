import { Airbridge } from 'airbridge-react-native-sdk'
import { requireOptionalNativeModule } from 'expo'
import { BackHandler, DeviceEventEmitter, Linking, Platform } from 'react-native'
import { readIntent } from './intents'

/** What the iAM Smart app hands over when it returns to us. */
export type IamSmartReturn = { businessID?: string; state?: string; code?: string; error_code?: string }
export type InstalledApp = { packageName: string; urlScheme: string }

/** Android only: `native/otherApps`. */
type OtherApps = {
  has(packageName: string): boolean
  openFromPage(address: string, packageName: string | null): Promise<void>
  addListener(event: 'onIamSmartReturn', listener: (event: IamSmartReturn) => void): { remove(): void }
}

const isAndroid = Platform.OS === 'android'
const otherApps = isAndroid ? requireOptionalNativeModule<OtherApps>('OtherApps') : null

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
    const subscription = Linking.addEventListener('url', ({ url }) => listener(url))
    return () => subscription.remove()
  },
  onIamSmartReturn(listener: (event: IamSmartReturn) => void): () => void {
    const subscriptions = [
      DeviceEventEmitter.addListener('IAMSmartDeepLinkEvent', listener),
      otherApps?.addListener('onIamSmartReturn', listener),
    ]
    return () => subscriptions.forEach(subscription => subscription?.remove())
  },
  /** Links that the attribution service has resolved. */
  onAttributionLink(listener: (url: string) => void): () => void {
    Airbridge.setOnDeeplinkReceived(listener)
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
