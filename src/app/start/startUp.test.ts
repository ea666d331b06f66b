import { eventually } from '@/core/content/testing/gatewaySetup'
import { STORAGES } from '@/core/tables/storageKeys'
import { biometrics } from '@/platform/biometrics'
import { phone } from '@/platform/simulatedPhone'
import { storage } from '@/platform/storage'
import { startBeforeFirstFrame } from './startUp'

test('removes the key of the biometric login if fingerprints have changed and the storage is full', async () => {
  await storage.set(STORAGES.BIOMETRIC_LOGIN, 'TRUE')
  await biometrics.createKey()
  phone.set({ fingerprintsChanged: true, isStorageFull: true })
  startBeforeFirstFrame()
  await eventually(async () => expect(await biometrics.hasKey()).toBe(false))
})
