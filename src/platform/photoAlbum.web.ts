import { device } from './device'
import type { photoAlbum as phoneAlbum } from './photoAlbum'
import { phone } from './simulatedPhone'

export const photoAlbum: typeof phoneAlbum = {
  canSave: () => device.platform !== 'android' || Number.parseInt(device.systemVersion) >= 11,
  requestPermission: async () => device.platform !== 'ios' || phone.conditions.permissions.photos === 'granted',
  /** Downloads the picture, because a browser has no photo library. */
  async save(address, fileName) {
    const link = document.createElement('a')
    link.href = address
    link.download = fileName
    link.click()
    phone.savedFiles.push(fileName)
  },
}
