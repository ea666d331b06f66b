import { File, Paths } from 'expo-file-system'
import { device } from './device'
import { fetchCode } from './sharedCode'

const album = () => fetchCode(() => import('expo-media-library'))

/** The customer's photos. The app adds to them, and reads none. */
export const photoAlbum = {
  /** Before Android 11 it takes a permission that no lender gets. */
  isOpen: () => device.platform !== 'android' || Number.parseInt(device.systemVersion) >= 11,
  /** An iPhone asks its owner. */
  async requestPermission(): Promise<boolean> {
    return device.platform !== 'ios' || (await (await album()).requestPermissionsAsync(true)).granted
  },
  /** Needs the permission. The picture is taken from its address, and is gone there. */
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
