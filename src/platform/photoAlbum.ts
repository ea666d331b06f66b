import { File, Paths } from 'expo-file-system'
import { device } from './device'
import { loadModule } from './sharedCode'

const album = () => loadModule(() => import('expo-media-library'))

/** The phone's photo library. The app adds pictures to it, and never reads any. */
export const photoAlbum = {
  /** Returns false before Android 11. There the app would need a permission that lenders don't get. */
  canSave: () => device.platform !== 'android' || Number.parseInt(device.systemVersion) >= 11,
  /** Asks the user on iOS. Always returns true on Android. */
  async requestPermission(): Promise<boolean> {
    return device.platform !== 'ios' || (await (await album()).requestPermissionsAsync(true)).granted
  },
  /**
   * Adds the picture at `address` to the library under this name, and deletes the original file. Request the permission
   * first.
   */
  async save(address: string, fileName: string): Promise<void> {
    const picture = new File(address)
    await picture.move(new File(Paths.cache, fileName), { overwrite: true })
    try {
      const { Asset } = await album()
      await Asset.create(picture.uri)
    } finally {
      picture.delete()
    }
  },
}
