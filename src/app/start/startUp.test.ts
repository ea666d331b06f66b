import { eventually } from '@/core/content/testing/phoneWithGateway'
import { STORAGES } from '@/core/tables/storageKeys'
import { biometrics } from '@/platform/biometrics'
import { phone } from '@/platform/pretendedPhone'
import { storage } from '@/platform/storage'
import { beginStart } from './startUp'

test('removes the key of the biometric login if fingerprints have changed and the storage is full', async () => {
  await storage.set(STORAGES.BIOMETRIC_LOGIN, 'TRUE')
  await biometrics.createKey()
  phone.set({ fingerprintsChanged: true, isFull: true })
  beginStart()
  await eventually(async () => expect(await biometrics.hasKey()).toBe(false))
})
