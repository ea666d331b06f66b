import { File, Paths } from 'expo-file-system'
import { device } from './device'
import { requestAll } from './permissions'
import { fetchCode } from './sharedCode'

const album = () => fetchCode(() => import('expo-media-library'))

/** The customer's photos. The app adds to them, and reads none. */
export const photoAlbum = {
  /** From Android 11 on nobody has to be asked. */
  async requestPermission(): Promise<boolean> {
    if (device.platform === 'ios') return (await (await album()).requestPermissionsAsync(true)).granted
    return Number.parseInt(device.systemVersion) >= 11 || requestAll(['writeStorage'])
  },
  /** Needs the permission. The picture is taken from its address, and is gone there. */
  async save(address: string, fileName: string): Promise<void> {
    const picture = new File(address)
    await picture.move(new File(Paths.cache, fileName), { overwrite: true })
    const { Asset } = await album()
    await Asset.create(picture.uri)
    picture.delete()
  },
}
