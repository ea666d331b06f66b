import { eventually } from '@/core/content/testing/phoneWithGateway'
import { STORAGES } from '@/core/tables/storageKeys'
import { biometrics } from '@/platform/biometrics'
import { phone } from '@/platform/pretendedPhone'
import { storage } from '@/platform/storage'
import { beginStart } from './startUp'

test('other fingerprints open no account on a phone without room to note that they have changed', async () => {
  await storage.set(STORAGES.BIOMETRIC_LOGIN, 'TRUE')
  await biometrics.createKey()
  phone.set({ fingerprintsChanged: true, isFull: true })
  beginStart()
  await eventually(async () => expect(await biometrics.hasKey()).toBe(false))
})
