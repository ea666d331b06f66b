import { requireOptionalNativeModule } from 'expo'
import { Platform } from 'react-native'

/** What the iAM Smart app hands over when it returns to us. */
export type IamSmartReturn = { businessID?: string; state?: string; code?: string; error_code?: string }

type OtherApps = {
  has(packageName: string): boolean
  openFromPage(address: string, packageName: string | null): Promise<void>
  addListener(event: 'onIamSmartReturn', listener: (event: IamSmartReturn) => void): { remove(): void }
}

/** Android only: `native/otherApps`. */
export const otherApps = Platform.OS === 'android' ? requireOptionalNativeModule<OtherApps>('OtherApps') : null
