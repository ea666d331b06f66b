import { device } from './device'
import { requestAll } from './permissions'
import type { photoAlbum as phoneAlbum } from './photoAlbum'
import { phone } from './pretendedPhone'

export const photoAlbum: typeof phoneAlbum = {
  async requestPermission() {
    if (device.platform !== 'android') return phone.conditions.permissions.photos === 'granted'
    return Number.parseInt(device.systemVersion) >= 13 || requestAll(['writeStorage'])
  },
  /** A browser has no photos of its own, so the picture is downloaded. */
  async save(address, fileName) {
    const link = document.createElement('a')
    link.href = address
    link.download = fileName
    link.click()
    phone.savedFiles.push(fileName)
  },
}
