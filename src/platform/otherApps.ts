import { requireOptionalNativeModule } from 'expo'
import { Platform } from 'react-native'

/** The answer that the iAM Smart app hands over when it returns to this app. */
export type IamSmartReturn = { businessID?: string; state?: string; code?: string; error_code?: string }

type OtherApps = {
  /** Returns whether this app is installed. The manifest must list it. */
  has(packageName: string): boolean
  /** Opens the address as a web page would. Rejects if no app can open it. */
  openFromPage(address: string, packageName: string | null): Promise<void>
  addListener(event: 'onIamSmartReturn', listener: (event: IamSmartReturn) => void): { remove(): void }
}

/** The native module in `native/otherApps`. It exists on Android only. */
export const otherApps = Platform.OS === 'android' ? requireOptionalNativeModule<OtherApps>('OtherApps') : null
