import { setBiometryActive } from '@/app/appSlice'
import { runWorkflows, store } from '@/core/store'
import { STORAGES } from '@/core/tables/storageKeys'
import { credentials } from '@/platform/credentials'
import { phone } from '@/platform/pretendedPhone'
import { storage } from '@/platform/storage'
import { getBiometryDetailsAction } from './biometrySaga'

const KEY = STORAGES.BIOMETRIC_LOGIN

test.each([
  ['stays on', { biometricsEnrolled: true, lastLogin: true, stored: 'TRUE' }, true],
  ['is off until it is chosen', { biometricsEnrolled: true, lastLogin: true, stored: '' }, false],
  ['goes off without a last login', { biometricsEnrolled: true, lastLogin: false, stored: 'TRUE' }, false],
  ['goes off when the phone knows nobody', { biometricsEnrolled: false, lastLogin: true, stored: 'TRUE' }, false],
])('the biometric login %s', async (_name, { biometricsEnrolled, lastLogin, stored }, isActive) => {
  phone.set({ biometricsEnrolled, device: 'android-phone' })
  await storage.set(KEY, stored)
  await credentials.remove()
  if (lastLogin) await credentials.set('chan', 'a-password')
  store.dispatch(setBiometryActive(false))

  await runWorkflows(getBiometryDetailsAction).toPromise()
  expect(store.getState().app.biometry).toMatchObject({ isActive })
  expect(await storage.get(KEY)).toBe(isActive ? 'TRUE' : null)
})
